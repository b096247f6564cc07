#include "tables/server/ServerTables.h"

#include "tables/TableManager.h"
#include "tables/server/DesignStart.h"

MAKE_TABLE(DesignStart)

void RegisterServerTables() {
    TableManager::Add<DesignStart>();
}
