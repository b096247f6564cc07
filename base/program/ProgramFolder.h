#pragma once

#include <filesystem>
#include <string_view>

std::filesystem::path ProgramFolder();

// Returns the nearest file or folder called `name`, searching from the program's folder upwards. In a deployment it
// lies beside the program; a development build runs inside the source tree. Throws if there is none.
std::filesystem::path FindAboveProgram(std::string_view name);
