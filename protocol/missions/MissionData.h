#pragma once

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignMissionData;

// A board of tasks that the player holds.
struct MissionData {
    static constexpr DateTime MinEndDate = DateTime::UnixEpoch;  // stands for no end of the player's own

    int _missionId = 0;
    DateTime _startDate;
    DateTime _endDate = MinEndDate;
    int _replay = 0;
    int _stepGroupId = 0;
    int _step = 0;

    FIELDS(_missionId, _startDate, _endDate, _replay, _stepGroupId, _step)

    MissionData() = default;
    MissionData(const DesignMissionData& row, DateTime now);

    Row<DesignMissionData> GetDesignMission() const;

    // The player's own end, or else what the row's hours, days or date make of his start. The start is not tested.
    DateTime GetEndDate() const;
    bool IsOpenTime(DateTime curTime) const;
};
