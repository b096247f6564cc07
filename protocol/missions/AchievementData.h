#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignAchievementData;

// The player's progress in an achievement: the current step and the count.
struct AchievementData {
    int64_t _curValue = 0;
    int _stepGroup = 0;
    int _step = 0;
    int _rewardStep = 0;  // the last step whose reward was taken
    DateTime _lastProgressTime;
    int _isReplay = 0;
    int _isRepetition = 0;

    FIELDS(_curValue, _stepGroup, _step, _rewardStep, _lastProgressTime, _isReplay, _isRepetition)

    AchievementData() = default;
    AchievementData(const DesignAchievementData& row, DateTime now);

    Row<DesignAchievementData> GetDesignAchievement() const;  // row of the current step

    int64_t GetMaxValue() const;  // target of the current step
    bool IsCondition() const { return _curValue >= GetMaxValue(); }
    bool IsReward() const { return _rewardStep < _step && IsCondition(); }  // whether the reward can be claimed
    bool IsComplete() const { return _rewardStep == _step && IsCondition(); }
    int64_t GetRewardCount() const;

    bool IsOfEarlierDay(DateTime now) const;  // whether a daily achievement still has to be reset today
};
