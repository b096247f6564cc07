#pragma once

#include <filesystem>
#include <string_view>

std::filesystem::path ProgramFolder();  // where the running program lies

// The nearest file or folder of that name, in the program's folder or above: a deployment puts its own beside the
// program, and the build leaves the program within the source tree. Throws when there is none.
std::filesystem::path FindAboveProgram(std::string_view name);
