#include "tables/server/ServerTables.h"

#include "tables/TableManager.h"
#include "tables/server/DesignEvent.h"
#include "tables/server/DesignGachaData.h"
#include "tables/server/DesignGachaGroup.h"
#include "tables/server/DesignStart.h"

MAKE_TABLE(DesignEvent)
MAKE_TABLE(DesignEventBox)
MAKE_TABLE(DesignEventReward)
MAKE_TABLE(DesignStart)

void RegisterServerTables() {
    TableManager::Add<DesignGachaData>();
    TableManager::Add<DesignGachaGroup>();
    TableManager::Add<DesignEvent>();
    TableManager::Add<DesignEventBox>();
    TableManager::Add<DesignEventReward>();
    TableManager::Add<DesignStart>();
}
