#pragma once

#include <functional>
#include <string>
#include <vector>

// Checks every visible label, as a proofreader would.
class StepsTidy {
public:
    // Returns one line for each fault: a label that has lost lines, has shrunk below 70 %, shows "{0}" or the id of a
    // text, is cut off by the edge of the screen, lies over another label or runs into a picture.
    static std::vector<std::string> Faults();

    static inline std::function<bool(int number)> isTextId;  // set by the game
};
