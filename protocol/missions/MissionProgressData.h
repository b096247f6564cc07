#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignMissionData;
struct DesignMissionListData;

// How far the player is with one task of a mission.
struct MissionProgressData {
    int _missionListId = 0;
    int _missionId = 0;
    int64_t _curValue = 0;
    bool _isReward = false;  // was taken; of a task that repeats, the last one
    DateTime _progressTime;
    int64_t _rewardCount = 0;  // taken so far

    FIELDS(_missionListId, _missionId, _curValue, _isReward, _progressTime, _rewardCount)

    MissionProgressData() = default;
    MissionProgressData(const DesignMissionListData& row, DateTime now);

    Row<DesignMissionListData> GetDesignMissionList() const;
    Row<DesignMissionData> GetDesignMission() const;

    int64_t GetMaxValue() const;  // the target
    int64_t GetCap() const;       // up to which it counts: the targets of all rewards that are left
    bool CheckRewardOpen() const { return !_isReward && _curValue >= GetMaxValue(); }
    bool CheckComplete() const { return _isReward; }
    bool IsRepeat() const;
    int RepeatLimit() const;
};
