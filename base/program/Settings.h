#pragma once

#include <filesystem>
#include <string>
#include <string_view>

// What one deployment has for itself: keys, salts and addresses, from its "settings.txt". Many are secrets, so values
// never go into a log, an error or the sources.
class Settings {
public:
    // Once at start-up: takes the nearest file in the program's folder or above it. Throws without one.
    static void Load();
    // Lines read NAME = value; empty ones and those that begin with # are skipped.
    static void Load(const std::filesystem::path& file);

    // Throws when the file has no such setting.
    static const std::string& Get(std::string_view name);
};
