#pragma once

#include <vector>

#include "base/Fields.h"
#include "base/time/GameClock.h"

// How often the player has bought a product.
struct ShopRecord {
    int _shopId = 0;
    DateTime _updateTime = {};
    int _sumCount = 0;  // purchases in total
    int _count = 0;     // in the day, week or month of the last purchase; use Count() for the current one

    FIELDS(_shopId, _updateTime, _sumCount, _count)

    // Returns the number of purchases that count towards the product's limit now.
    int Count(DateTime now = Util::GetCurrentTime()) const;
    // Returns the time until the count resets. Only for products with a daily, weekly or monthly limit.
    TimeSpan GetRemainResetTime() const;
};

// A monthly package that the player has bought. It gives a reward on each of its days.
struct ShopMonthly {
    static constexpr int MAX_MONTHLY_DATA = 30;

    int _shopId = 0;
    DateTime _startTime = {}, _endTime = {}, _lastRewardTime = {};
    std::vector<bool> _rewardByDay = {};  // whether each day's reward was given; index 0 is day 1

    FIELDS(_shopId, _startTime, _endTime, _lastRewardTime, _rewardByDay)

    int GetCurrentDayCount(DateTime now = Util::GetCurrentTime()) const;  // current day of the package; the first is 1
    bool IsEndForRewardDouble() const;                                    // whether the package isn't active now
    bool IsDelivered(int day) const;
    bool IsReward() const;  // whether today's reward is still due
};
