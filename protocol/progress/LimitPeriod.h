#pragma once

#include "base/time/GameClock.h"
#include "tables/shop/DesignShop.h"

// Whether what was counted against a limit at that time counts no longer.
inline bool IsPeriodOver(DesignShopData::LimitedType period, DateTime counted, DateTime now) {
    using enum DesignShopData::LimitedType;
    switch (period) {
        case Day: return counted.Date() < now.Date();
        case Week: return Util::getweekofyear(counted) != Util::getweekofyear(now);
        case Month: return Util::getyearmonth(counted) < Util::getyearmonth(now);
        default: return false;
    }
}
