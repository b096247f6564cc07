#pragma once

#include <functional>
#include <string>
#include <vector>

// Looks at every label that is shown, as a proof-reader would.
class StepsTidy {
public:
    // One line for each that has lost lines, has shrunk below 70 %, shows "{0}" or a text's id, is cut by the screen's
    // edge, lies over another or runs into a picture.
    static std::vector<std::string> Faults();

    static inline std::function<bool(int number)> isTextId;  // only the game can tell
};
