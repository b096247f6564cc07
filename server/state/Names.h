#pragma once

#include <string>

class Database;
struct Visit;

// The players' names.
namespace Names {

void MakeTables(Database& database);

// Changes the player's name and returns the old one. Refuses, with the reason, if the new name is taken, looks like one
// that is taken, is rude or isn't a valid name.
std::string Change(Visit& visit, const std::string& name);

}  // namespace Names
