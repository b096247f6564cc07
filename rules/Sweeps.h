#pragma once

#include "base/time/DateTime.h"

struct DesignStageData;
struct Stage;

// Sweeps win a stage several times at once, without a fight. `record` is the player's record of the stage, or null.
namespace Sweeps {

constexpr int maxRuns = 300;  // per sweep

bool IsOffered(const DesignStageData& designStage, const Stage* record);
int LeftToday(const DesignStageData& designStage, const Stage* record, DateTime now);

}  // namespace Sweeps
