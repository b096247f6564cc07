#include "rules/ApCharge.h"

#include <algorithm>

#include "base/time/GameClock.h"
#include "tables/shop/DesignItem.h"

namespace {

int64_t WholeSeconds(TimeSpan span) {
    return span.Ticks() / TimeSpan::ticksPerSecond;
}

void Charge(ApState& state, int64_t amount) {
    if (state.ap < state.apMax) state.ap += std::min(amount, state.apMax - state.ap);
}

// Adds one point for each full period between the last recharge and `until`. The recharge time advances even at the
// maximum.
void ChargePeriods(ApState& state, DateTime until, int64_t period) {
    const int64_t count = period > 0 ? std::max<int64_t>(0, WholeSeconds(until - state.apTime) / period) : 0;
    Charge(state, count);
    state.apTime = state.apTime + TimeSpan(count * period * TimeSpan::ticksPerSecond);

    const int64_t rest = period - WholeSeconds(Util::GetCurrentTime() - state.apTime);
    state.apTimeSpan = TimeSpan(std::clamp<int64_t>(rest, 0, INT32_MAX) * TimeSpan::ticksPerSecond);
}

// Recharges only once, no matter how many days have passed.
void ChargeDay(ApState& state, int64_t amount) {
    const DateTime today = Util::GetCurrentDayAtMidnight();
    if (state.apTime.Date() != today) {
        Charge(state, amount);
        state.apTime = today;
    }
    state.apTimeSpan = Util::GetNextDayAtMidnight(1) - Util::GetCurrentTime();
}

}  // namespace

void UpdateItemTime(const DesignItemData& item, ApState& state) {
    using Type = DesignItemData::ApChargeType;
    const DateTime now = Util::GetCurrentTime();
    switch (item._apChargeType) {
        case Type::Second: return ChargePeriods(state, now, state.apPeriod);
        case Type::Hour: return ChargePeriods(state, now.Date().AddHours(now.Hour()), 3600);
        case Type::Day: return ChargeDay(state, item._apCharge);
        default: return;
    }
}
