#pragma once

#include <filesystem>
#include <string>
#include <string_view>

// The settings of one deployment: keys, salts and addresses, read from "settings.txt". Many are secrets, so their
// values must never appear in a log, an error message or the source code.
class Settings {
public:
    // Called once at startup. Loads the nearest "settings.txt" in the program's folder or above; throws if it is
    // missing.
    static void Load();
    // Each line has the form NAME = value; empty lines and lines that begin with # are skipped.
    static void Load(const std::filesystem::path& file);

    // Throws if there is no such setting.
    static const std::string& Get(std::string_view name);
};
