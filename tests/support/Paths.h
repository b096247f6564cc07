#pragma once

#include <filesystem>

// Turn a relative path into one below the project's source folder or the build folder.
std::filesystem::path SourcePath(const std::filesystem::path& below);
std::filesystem::path BuildPath(const std::filesystem::path& below);
