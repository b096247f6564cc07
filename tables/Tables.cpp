#include "tables/Tables.h"

#include "tables/DesignStage.h"
#include "tables/DesignWorld.h"
#include "tables/TableManager.h"

void RegisterTables() {
    // A table stands behind those that its GlobalCalcData reads.
    TableManager::Add<DesignStage>();
    TableManager::Add<DesignWorld>();
    TableManager::Add<DesignWorldSchedule>();
    TableManager::Add<DesignDungeonGateCategory>();
}
