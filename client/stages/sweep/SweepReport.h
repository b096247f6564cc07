#pragma once

#include <cstdint>

#include "base/OrderedMap.h"
#include "tables/reading/Row.h"

class WWWBattleStage;
struct BattleStageAck;
struct DesignStageData;

// Finds out what a sweep has changed. It is created before the request, to note the state before the sweep. With the
// response, Take stores the rewards, counts the runs for the missions and shows the result.
struct SweepReport {
    explicit SweepReport(Row<DesignStageData> designStage);
    void Take(WWWBattleStage& request);

    Row<DesignStageData> designStage;
    int beforeTeamLevel;
    int runs = 0;  // actually made: the server stops at the chosen grade
    int64_t useAP = 0;
    OrderedMap<int, int64_t> useInGameItem;  // by item id
    bool isRandomHotTime = false, isSpecificHotTime = false;

private:
    void Store(const BattleStageAck& ack);
    void ShowCompletedRelic() const;
    int SweepsToday() const;

    int _sweepsBefore;
};
