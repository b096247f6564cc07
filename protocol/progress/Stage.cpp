#include "protocol/progress/Stage.h"

#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

Row<DesignWorldData> Stage::GetDesignWorld() const {
    return TableManager::Get<DesignWorld>().GetData(_worldId);
}

Row<DesignStageData> Stage::GetDesignStage() const {
    return TableManager::Get<DesignStage>().GetStage(_worldId, _stage);
}

int Stage::DailySweepCount(DateTime curTime) const {
    return _dailySweepResetTime.Date() < curTime.Date() ? 0 : _dailySweepCount;
}
