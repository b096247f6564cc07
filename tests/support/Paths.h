#pragma once

#include <filesystem>

// Where the tests find the project's files and the programs that were built from them.
std::filesystem::path SourcePath(const std::filesystem::path& below);
std::filesystem::path BuildPath(const std::filesystem::path& below);
