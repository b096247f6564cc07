#pragma once

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "tables/reading/Row.h"

struct DesignMissionData;

// A mission that the player has received.
struct MissionData {
    static constexpr DateTime MinEndDate = DateTime::UnixEpoch;  // means that the player has no end date of their own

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

    // Returns the player's own end date. If there is none, uses the row's time limit, counted from the start, or the
    // row's end date. IsOpenTime checks only this end, not the start.
    DateTime GetEndDate() const;
    bool IsOpenTime(DateTime curTime) const;
};
