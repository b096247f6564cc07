#pragma once

#include <string>

struct Visit;

// What players are called.
namespace Names {

// Gives back the name before. Refuses with the reason when the new one is taken, rude or no name at all.
std::string Change(Visit& visit, const std::string& name);

}  // namespace Names
