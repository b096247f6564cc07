#include "tables/battle/DesignTower.h"

#include "tables/TableManager.h"

Row<DesignTowerData> DesignTowerData::GetNextLevel() const {
    return TableManager::Get<DesignTower>().GetDataNextLevel(_type, _level);
}

MAKE_TABLE(DesignTower)
