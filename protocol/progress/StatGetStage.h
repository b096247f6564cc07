#pragma once

#include <cstdint>

#include "base/Fields.h"
#include "base/time/DateTime.h"

// How many players have cleared a stage.
struct StatGetStage {
    int _worldId = 0;
    int _stageId = 0;  // number of the stage within its world
    int64_t _clearCount = 0;
    DateTime _updateTime;

    FIELDS(_worldId, _stageId, _clearCount, _updateTime)
};
