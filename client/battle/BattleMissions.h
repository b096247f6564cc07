#pragma once

#include <cstdint>

class BattleCalcData;
struct BattleStageAck;
struct DesignStageData;

// Adds a reported battle to the progress of missions, achievements and passes.
namespace BattleMissions {

// Counts a fight, or all `runs` of a sweep, and the items used according to BattleInfo. Merge the hot-time rewards into
// `ack` before the call, or they won't count.
void CountReport(const DesignStageData& designStage, const BattleStageAck& ack, int64_t runs);
// Counts the summons, kills and tower skills of a fight.
void CountFight(const BattleCalcData& counters);

}  // namespace BattleMissions
