#pragma once

#include <functional>

// What the topics share that measure the game itself.
namespace Bench {

constexpr float frameTime = 1 / 60.0f;

// The game's own content and tables, and a player without anything.
void LoadShippedGame();

// A frame of the engine, drawn as a window without a graphics card draws it.
void DrawnFrame();

// The milliseconds of the longest of so many drawn frames. Each begins with the call, which is given its number.
double LongestFrame(
    int frames, const std::function<void(int)>& before = [](int) {});

}  // namespace Bench
