#pragma once

#include <vector>

#include "base/Fields.h"
#include "base/time/GameClock.h"

// How often the player has bought a product.
struct ShopRecord {
    int _shopId = 0;
    DateTime _updateTime = {};
    int _sumCount = 0;  // ever
    int _count = 0;     // in the day, week or month of the last purchase: ask Count

    FIELDS(_shopId, _updateTime, _sumCount, _count)

    // What counts against the product's limit now.
    int Count(DateTime now = Util::GetCurrentTime()) const;
    // Of a product whose count begins anew each day, week or month.
    TimeSpan GetRemainResetTime() const;
};

// A monthly package that the player has bought: it pays something on each of its days.
struct ShopMonthly {
    static constexpr int MAX_MONTHLY_DATA = 30;

    int _shopId = 0;
    DateTime _startTime = {}, _endTime = {}, _lastRewardTime = {};
    std::vector<bool> _rewardByDay = {};  // from day 1 on

    FIELDS(_shopId, _startTime, _endTime, _lastRewardTime, _rewardByDay)

    int GetCurrentDayCount(DateTime now = Util::GetCurrentTime()) const;  // the package began on day 1
    bool IsEndForRewardDouble() const;                                    // the package does not run now
    bool IsPaid(int day) const;
    bool IsReward() const;  // today's is still to come
};
