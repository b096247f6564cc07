#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Steps that were written for one language and one screen, played on others for their pictures alone. What a label
// should read is passed over, a label that is named by its text is found by the translation, and untidy pictures fail
// the steps only at their end.
struct StepsSkim {
    static inline bool isOn = false;
    static inline std::vector<std::string> untidy;
    static inline std::function<bool(std::string_view shown, std::string_view written)> isTranslation;  // the game's
};
