#pragma once

#include <functional>
#include <string>
#include <string_view>

class StepsLine;

// Lets steps refer to the game's texts by name instead of quoting them.
struct StepsText {
    // Set by the game: returns the text for what is inside <...>.
    static inline std::function<std::string(StepsLine& name)> named;

    // Replaces each <name> in the line with its text. The text gets quotes, unless it is inside quotes or part of a
    // word.
    static std::string Filled(std::string_view line);
    // Whether the shown text matches the written one, in which a * stands for anything.
    static bool Reads(std::string_view shown, std::string_view written);
};
