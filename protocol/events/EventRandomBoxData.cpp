#include "protocol/events/EventRandomBoxData.h"

#include <algorithm>

#include "base/time/GameClock.h"

DateTime EventRandomBoxData::OnSaleFrom(const EventRandomBoxUserData& userData) const {
    auto purchase = std::ranges::find(userData._list, _idx, &EventRandomBoxUserData::Reward::_boxId);
    if (purchase == userData._list.end()) return DateTime::MinValue;
    const DateTime bought = purchase->_buyTime;
    switch (_limitedType) {
        case LIMITED_TYPE::Dailiy: return bought.Date().AddDays(1);
        case LIMITED_TYPE::Weekly: return Util::GetNextDayOfWeekAtMidnight(DayOfWeek::Monday, bought);
        case LIMITED_TYPE::Monthly: return DateTime(bought.Year(), bought.Month(), 1).AddMonths(1);
        case LIMITED_TYPE::Unlimited: return DateTime::MinValue;
        default: return DateTime::MaxValue;
    }
}
