#include "protocol/Stage.h"

#include "tables/DesignStage.h"
#include "tables/DesignWorld.h"
#include "tables/TableManager.h"

Row<DesignWorldData> Stage::GetDesignWorld() const {
    return TableManager::Get<DesignWorld>().GetData(_worldId);
}

Row<DesignStageData> Stage::GetDesignStage() const {
    return TableManager::Get<DesignStage>().GetStage(_worldId, _stage);
}

int Stage::DailySweepCount(DateTime curTime) const {
    return _dailySweepResetTime.Date() < curTime.Date() ? 0 : _dailySweepCount;
}
