#pragma once

#include <filesystem>
#include <span>
#include <string>

// The options of the command line.
struct ProgramOptions {
    // Throws std::invalid_argument, with a message for the player.
    static ProgramOptions Read(std::span<const char* const> words);
    static std::string Help();

    bool isOffscreen = false;
    std::string serverUrl = {};             // if empty, the game starts its own server
    std::filesystem::path dataFolder = {};  // if empty, the user's default folder
    std::string locale = {};                // if empty, the machine's locale
    bool isEditor = false;
    std::filesystem::path stepsFile = {};
    std::filesystem::path pictureFolder = {};  // if empty, "pictures" beside the program
    // The size of the screen, such as "1024 768", if the steps are played only for their pictures. If empty, the steps
    // are played with all their checks.
    std::string skimSize = {};
    bool isHelp = false;
    std::string firstScene = "Title";  // only developers can choose another one
};
