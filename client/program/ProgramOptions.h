#pragma once

#include <filesystem>
#include <span>
#include <string>

// What stands on the command line.
struct ProgramOptions {
    // Throws std::invalid_argument, with a text for the player.
    static ProgramOptions Read(std::span<const char* const> words);
    static std::string Help();

    bool isOffscreen = false;
    std::string serverUrl = {};             // a server of the game's own when empty
    std::filesystem::path dataFolder = {};  // the user's own when empty
    std::string locale = {};                // the machine's when empty
    bool isEditor = false;
    std::filesystem::path stepsFile = {};
    std::filesystem::path pictureFolder = {};  // "pictures" beside the program when empty
    std::string skimSize = {};                 // "1024 768"; the steps are played strictly when empty
    bool isHelp = false;
    std::string firstScene = "Title";  // players have no other
};
