#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignMissionData;
struct DesignMissionListData;

// The player's progress in one task of a mission.
struct MissionProgressData {
    int _missionListId = 0;
    int _missionId = 0;
    int64_t _curValue = 0;
    bool _isReward = false;  // the reward was taken; for a repeated task, its last reward
    DateTime _progressTime;
    int64_t _rewardCount = 0;  // number of rewards taken so far

    FIELDS(_missionListId, _missionId, _curValue, _isReward, _progressTime, _rewardCount)

    MissionProgressData() = default;
    MissionProgressData(const DesignMissionListData& row, DateTime now);

    Row<DesignMissionListData> GetDesignMissionList() const;
    Row<DesignMissionData> GetDesignMission() const;

    int64_t GetMaxValue() const;  // target of the task
    int64_t GetCap() const;       // highest possible count: the sum of the targets of all remaining rewards
    bool CheckRewardOpen() const { return !_isReward && _curValue >= GetMaxValue(); }
    bool CheckComplete() const { return _isReward; }
    bool IsRepeat() const;
    int RepeatLimit() const;
};
