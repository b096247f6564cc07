#pragma once

#include <string>

class Database;
struct Visit;

// What players are called.
namespace Names {

void MakeTables(Database& database);

// Gives back the name before. Refuses with the reason when the new one is taken or looks like one that is, when it is
// rude or no name at all.
std::string Change(Visit& visit, const std::string& name);

}  // namespace Names
