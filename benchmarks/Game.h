#pragma once

#include <filesystem>
#include <functional>
#include <memory>

class Program;

// What the topics share that measure the game itself.
namespace Bench {

constexpr float frameTime = 1 / 60.0f;

// The game's own content and tables, and a player without anything.
void LoadShippedGame();

// The whole program with its server, started a second time by a new player, at rest in the main scene.
class RunningGame {
public:
    RunningGame();
    ~RunningGame();

    // Off screen the delays and fades of the way take no time: this is the work.
    double StartMilliseconds() const { return _startMilliseconds; }

private:
    std::filesystem::path _folder = std::filesystem::temp_directory_path() / "emberstage-bench-game";
    std::unique_ptr<Program> _program;
    double _startMilliseconds = 0;
};

// A frame of the engine, drawn as a window without a graphics card draws it.
void DrawnFrame();

// The milliseconds of the longest of so many drawn frames. Each begins with the call, which is given its number.
double LongestFrame(int frames, const std::function<void(int)>& before = [](int) {});

}  // namespace Bench
