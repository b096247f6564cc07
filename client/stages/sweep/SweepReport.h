#pragma once

#include <cstdint>

#include "base/OrderedMap.h"
#include "tables/reading/Row.h"

class WWWBattleStage;
struct BattleStageAck;
struct DesignStageData;

// What a sweep has changed. Made before the request, it knows how things stood; with the answer it stores the rewards,
// counts the runs for the missions and has all of it shown.
struct SweepReport {
    explicit SweepReport(Row<DesignStageData> designStage);
    void Take(WWWBattleStage& request);

    Row<DesignStageData> designStage;
    int beforeTeamLevel;
    int runs = 0;  // that were made: the server stops at the chosen grade
    int64_t useAP = 0;
    OrderedMap<int, int64_t> useInGameItem;  // by item
    bool isRandomHotTime = false, isSpecificHotTime = false;

private:
    void Store(const BattleStageAck& ack);
    void ShowCompletedRelic() const;
    int SweepsToday() const;

    int _sweepsBefore;
};
