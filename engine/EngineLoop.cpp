#include "engine/EngineLoop.h"

#include <chrono>
#include <thread>

#include "base/time/Clock.h"
#include "engine/Engine.h"
#include "engine/objects/Background.h"
#include "engine/web/Web.h"

namespace {

using Steady = std::chrono::steady_clock;

bool isTimeFixed = false, isPaced = true;
std::chrono::milliseconds interval{1000 / 60};
Steady::time_point last, due;

}  // namespace

void EngineLoop::UseFixedTime(bool isNowPaced) {
    // One date for all runs, because what the game shows depends on the day.
    Clock::Hold(DateTime(2024, 3, 7, 12));
    Web::SetWaiting(true);
    Background::SetWaiting(true);
    isTimeFixed = true;
    isPaced = isNowPaced;
}

void EngineLoop::UseRealTime() {
    Clock::Release();
    Web::SetWaiting(false);
    Background::SetWaiting(false);
    isTimeFixed = false;
    isPaced = true;
}

void EngineLoop::SetFrameRate(int framesPerSecond) {
    // Whole milliseconds are a little less than the display takes, which then sets the beat.
    interval = std::chrono::milliseconds(1000 / framesPerSecond);
}

int EngineLoop::FrameRate() {
    return static_cast<int>(std::chrono::seconds(1) / interval);
}

void EngineLoop::Next() {
    float seconds = WaitForTurn();
    if (isTimeFixed) {
        seconds = fixedFrame;
        Clock::Advance(TimeSpan(TimeSpan::ticksPerSecond / fixedFrameRate));
    }
    Engine::Frame(seconds);
}

float EngineLoop::WaitForTurn() {
    if (isPaced) std::this_thread::sleep_until(due);
    auto now = Steady::now();
    // A late frame moves the beat, so that no others hurry after it.
    due = std::max(due, now - interval) + interval;
    return std::chrono::duration<float>(now - std::exchange(last, now)).count();
}
