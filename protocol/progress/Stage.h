#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/GameClock.h"
#include "tables/reading/Row.h"

struct DesignStageData;
struct DesignWorldData;

// A stage that the player has cleared.
struct Stage {
    int64_t _idx = 0;
    int _userId = 0;
    int _worldId = 0;
    int _stage = 0;       // number of the stage within its world
    int _relicGrade = 0;  // highest grade won; 0 for none
    int _playCount = 0;
    DateTime _clearTime, _updateTime;
    int _dailySweepCount = 0;
    DateTime _dailySweepResetTime;  // the day to which _dailySweepCount belongs

    FIELDS(_idx, _userId, _worldId, _stage, _relicGrade, _playCount, _clearTime, _updateTime, _dailySweepCount,
           _dailySweepResetTime)

    Row<DesignWorldData> GetDesignWorld() const;
    Row<DesignStageData> GetDesignStage() const;

    // Returns the number of sweeps today.
    int DailySweepCount(DateTime curTime = Util::GetCurrentTime()) const;
};
