#pragma once

#include <cstdint>
#include <string>

class Steps;
class StepsLine;

// Compares numbers that labels show with their earlier values. The earlier values are saved with the player's data, so
// that they survive a restart of the game.
struct StepsNumbers {
    static void Note(Steps& steps, StepsLine& line);
    static void WaitForChange(Steps& steps, StepsLine& line);
    static int64_t Noted(const std::string& path);
};
