#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"

struct GachaGroup;

// The player's pulls from one offer.
struct GachaRecord {
    int _userId = 0;
    int _gachaGroupIdx = 0;
    bool _isFree = false;  // whether the offer has free pulls
    int _stepCount = 0;
    DateTime _changeTime = {};           // time of the last free pull
    DateTime _stepLimitChangeTime = {};  // time of the last pull; _stepCount and _accumBuyCount belong to its period
    int _accumBuyCount = 0;
    int _limitCount = 0;
    DateTime _buyLimitChangeTime = {};

    // Return the current counts. The step count resets with the period of the offer, the purchase count only if that
    // period is a day.
    int GetStepCount(const GachaGroup& group) const;
    int GetBuyCount(const GachaGroup& group) const { return CheckResetBuyCount(group) ? 0 : _accumBuyCount; }
    bool CheckResetBuyCount(const GachaGroup& group) const;

    FIELDS(_userId, _isFree, _gachaGroupIdx, _stepCount, _changeTime, _stepLimitChangeTime, _accumBuyCount, _limitCount,
           _buyLimitChangeTime)
};

// The player's progress in a group of additional rewards. Both counts continue from one cycle to the next.
struct GachaAdditionalReward {
    int _groupId = 0;
    DateTime _updateTime = {};
    int64_t _buyCount = 0;
    int64_t _rewardBuyCount = 0;  // _buyCount when the last reward was given

    FIELDS(_groupId, _updateTime, _buyCount, _rewardBuyCount)
};
