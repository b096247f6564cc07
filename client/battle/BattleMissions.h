#pragma once

#include <cstdint>

class BattleCalcData;
struct BattleStageAck;
struct DesignStageData;

// What a reported battle counts for missions, achievements and passes.
namespace BattleMissions {

// Of a fight or of the runs of a sweep, with the items of BattleInfo. The answer's rewards are counted with what hot
// times added, so merge those first.
void CountReport(const DesignStageData& designStage, const BattleStageAck& ack, int64_t runs);
// Summons, kills and tower skills.
void CountFight(const BattleCalcData& counters);

}  // namespace BattleMissions
