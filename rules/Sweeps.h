#pragma once

#include "base/time/DateTime.h"

struct DesignStageData;
struct Stage;

// Winning a stage several times at once, without a fight. The record is the player's of that stage, or none.
namespace Sweeps {

constexpr int mostRuns = 300;  // of one sweep

bool IsOffered(const DesignStageData& designStage, const Stage* record);
int LeftToday(const DesignStageData& designStage, const Stage* record, DateTime now);

}  // namespace Sweeps
