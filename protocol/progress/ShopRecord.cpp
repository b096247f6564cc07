#include "protocol/progress/ShopRecord.h"

#include "protocol/progress/LimitPeriod.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShop.h"

namespace {

using enum DesignShopData::LimitedType;

DesignShopData::LimitedType PeriodOf(int shopId) {
    const auto product = TableManager::Get<DesignShop>().GetData(shopId);
    return product ? product->_limitedType : None;
}

}  // namespace

int ShopRecord::Count(DateTime now) const {
    return IsPeriodOver(PeriodOf(_shopId), _updateTime, now) ? 0 : _count;
}

TimeSpan ShopRecord::GetRemainResetTime() const {
    const DateTime now = Util::GetCurrentTime();
    switch (PeriodOf(_shopId)) {
        case Month: return DateTime(now.Year(), now.Month(), 1).AddMonths(1) - now;
        case Week: return Util::GetNextDayOfWeekAtMidnight(DayOfWeek::Monday, now) - now;
        default: return now.Date().AddDays(1) - now;
    }
}

int ShopMonthly::GetCurrentDayCount(DateTime now) const {
    return std::min((now.Date() - _startTime.Date()).Days() + 1, MAX_MONTHLY_DATA);
}

bool ShopMonthly::IsEndForRewardDouble() const {
    const DateTime now = Util::GetCurrentTime();
    return now < _startTime || now > _endTime;
}

bool ShopMonthly::IsDelivered(int day) const {
    return day >= 1 && day <= std::ssize(_rewardByDay) && _rewardByDay[day - 1];
}

bool ShopMonthly::IsReward() const {
    return !IsEndForRewardDouble() && _lastRewardTime.Date() != Util::GetCurrentDayAtMidnight() &&
           !IsDelivered(GetCurrentDayCount());
}
