#include "base/time/Clock.h"

#include <atomic>
#include <chrono>

namespace {

constexpr int64_t Running = -1;

std::atomic<int64_t> heldCalendar = Running;
std::atomic<int64_t> heldSteady = 0;

using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;

template <class Source>
int64_t Now() {
    return std::chrono::duration_cast<Ticks>(Source::now().time_since_epoch()).count();
}

}  // namespace

DateTime Clock::UtcNow() {
    int64_t held = heldCalendar;
    return DateTime::FromTicks(held != Running ? held : DateTime::UnixEpoch.Ticks() + Now<std::chrono::system_clock>(),
                               DateTime::Mark::Universal);
}

int32_t Clock::TickCount() {
    int64_t ticks = heldCalendar != Running ? heldSteady.load() : Now<std::chrono::steady_clock>();
    return static_cast<int32_t>(ticks / TimeSpan::TicksPerMillisecond);
}

void Clock::Hold(DateTime utcNow) {
    if (heldCalendar == Running) heldSteady = 0;
    heldCalendar = utcNow.Ticks();
}

void Clock::Advance(TimeSpan span) {
    heldCalendar += span.Ticks();
    heldSteady += span.Ticks();
}

void Clock::Release() {
    heldCalendar = Running;
}
