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
    // Start every run at the same date and time, because what the game shows depends on the day.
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
    // Round down to whole milliseconds. The interval is then slightly shorter than one refresh of a 60 Hz display (or
    // two, at 30 frames per second), so that vsync, if there is one, sets the pace.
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
    // After a late frame, shift the schedule, so that the next frames don't rush to catch up.
    due = std::max(due, now - interval) + interval;
    return std::chrono::duration<float>(now - std::exchange(last, now)).count();
}
