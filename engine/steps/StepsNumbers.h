#pragma once

#include <cstdint>
#include <string>

class Steps;
class StepsLine;

// Numbers that labels show, compared with what they were before. They are kept with the player's data, so that a later
// start of the game finds them.
struct StepsNumbers {
    static void Note(Steps& steps, StepsLine& line);
    static void WaitForChange(Steps& steps, StepsLine& line);
    static int64_t Noted(const std::string& path);
};
