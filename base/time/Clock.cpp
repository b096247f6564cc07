#include "base/time/Clock.h"

#include <atomic>
#include <chrono>

namespace {

constexpr int64_t running = -1;

std::atomic<int64_t> heldCalendar = running;
std::atomic<int64_t> heldSteady = 0;

using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::ticksPerSecond>>;

template <class Source>
int64_t Now() {
    return std::chrono::duration_cast<Ticks>(Source::now().time_since_epoch()).count();
}

}  // namespace

DateTime Clock::UtcNow() {
    int64_t held = heldCalendar;
    return DateTime::FromTicks(held != running ? held : DateTime::UnixEpoch.Ticks() + Now<std::chrono::system_clock>(),
                               DateTime::Mark::Universal);
}

int32_t Clock::TickCount() {
    int64_t ticks = heldCalendar != running ? heldSteady.load() : Now<std::chrono::steady_clock>();
    return static_cast<int32_t>(ticks / TimeSpan::ticksPerMillisecond);
}

void Clock::Hold(DateTime utcNow) {
    if (heldCalendar == running) heldSteady = 0;
    heldCalendar = utcNow.Ticks();
}

void Clock::Advance(TimeSpan span) {
    heldCalendar += span.Ticks();
    heldSteady += span.Ticks();
}

void Clock::Release() {
    heldCalendar = running;
}
