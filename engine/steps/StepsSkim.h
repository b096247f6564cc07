#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// A mode for steps that were written for one language and screen size, and are played on others only for the pictures.
// Expected texts aren't checked, a label named by its text is found by the translation, and untidy pictures make the
// steps fail only at the end.
struct StepsSkim {
    static inline bool isOn = false;
    static inline std::vector<std::string> untidy;
    // Set by the game: whether the shown text is a translation of the written one.
    static inline std::function<bool(std::string_view shown, std::string_view written)> isTranslation;
};
