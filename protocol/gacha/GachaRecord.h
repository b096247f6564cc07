#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"

struct GachaGroup;

// The player's pulls from one offer.
struct GachaRecord {
    int _userId = 0;
    int _gachaGroupIdx = 0;
    bool _isFree = false;  // the offer has free pulls
    int _stepCount = 0;
    DateTime _changeTime = {};           // of the last free pull
    DateTime _stepLimitChangeTime = {};  // of the last pull: both counts are those of its period
    int _accumBuyCount = 0;
    int _limitCount = 0;
    DateTime _buyLimitChangeTime = {};

    // The counts as they stand now: that of the step ends with the offer's period, that of the limit only with a day.
    int GetStepCount(const GachaGroup& group) const;
    int GetBuyCount(const GachaGroup& group) const { return CheckResetBuyCount(group) ? 0 : _accumBuyCount; }
    bool CheckResetBuyCount(const GachaGroup& group) const;

    FIELDS(_userId, _isFree, _gachaGroupIdx, _stepCount, _changeTime, _stepLimitChangeTime, _accumBuyCount, _limitCount,
           _buyLimitChangeTime)
};

// The player's way up one ladder of rewards for pulls. Both counts go on from round to round.
struct GachaAdditionalReward {
    int _groupId = 0;
    DateTime _updateTime = {};
    int64_t _buyCount = 0;
    int64_t _rewardBuyCount = 0;  // at which the last reward was given

    FIELDS(_groupId, _updateTime, _buyCount, _rewardBuyCount)
};
