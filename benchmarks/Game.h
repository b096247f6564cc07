#pragma once

#include <filesystem>
#include <functional>
#include <memory>

class Program;

// Shared by the topics that measure the game itself.
namespace Bench {

constexpr float frameTime = 1 / 60.0f;

// Loads the game's own content and tables, with a player who owns nothing.
void LoadShippedGame();

// The whole program with its server, idle in the main scene. A new player has started it for the second time.
class RunningGame {
public:
    RunningGame();
    ~RunningGame();

    // From the start to the main scene. Off screen, delays and fades take no time, so this is pure work.
    double StartMilliseconds() const { return _startMilliseconds; }

private:
    std::filesystem::path _folder = std::filesystem::temp_directory_path() / "emberstage-bench-game";
    std::unique_ptr<Program> _program;
    double _startMilliseconds = 0;
};

// Runs one frame and draws it as a window without a graphics card would.
void DrawnFrame();

// Draws `frames` frames and returns the milliseconds of the longest. Calls `before` with the index of the frame at the
// start of each, and counts its time too.
double LongestFrame(int frames, const std::function<void(int)>& before = [](int) {});

}  // namespace Bench
