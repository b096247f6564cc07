#include "rules/Sweeps.h"

#include <algorithm>

#include "protocol/progress/Stage.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

// Worlds with a limit per account offer sweeps even before the first clear.
bool Sweeps::IsOffered(const DesignStageData& designStage, const Stage* record) {
    auto world = designStage.GetDesignWorld();
    return world->_clearLimit == DesignWorldData::ClearLimit::Account ? world->_clearLimitCount != 1
                                                                      : record != nullptr;
}

int Sweeps::LeftToday(const DesignStageData& designStage, const Stage* record, DateTime now) {
    return std::max(0, designStage._dailySweepCount - (record ? record->DailySweepCount(now) : 0));
}
