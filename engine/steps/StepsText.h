#pragma once

#include <functional>
#include <string>
#include <string_view>

class StepsLine;

// How steps speak of texts without knowing them by heart.
struct StepsText {
    static inline std::function<std::string(StepsLine& name)> named;  // the game's texts, by what stands in <...>

    // The line with those texts in place of their names: in quotes of their own, unless they stand in some.
    static std::string Filled(std::string_view line);
    // A * in what is written stands for anything.
    static bool Reads(std::string_view shown, std::string_view written);
};
