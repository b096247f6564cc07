#pragma once

#include "base/time/GameClock.h"
#include "tables/shop/DesignShop.h"

// Returns whether the limit period that contains `counted` is over, so that the count starts again from 0.
inline bool IsPeriodOver(DesignShopData::LimitedType period, DateTime counted, DateTime now) {
    using enum DesignShopData::LimitedType;
    switch (period) {
        case Day: return counted.Date() < now.Date();
        case Week: return Util::getweekofyear(counted) != Util::getweekofyear(now);
        case Month: return Util::getyearmonth(counted) < Util::getyearmonth(now);
        default: return false;
    }
}
