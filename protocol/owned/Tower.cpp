#include "protocol/owned/Tower.h"

#include "tables/TableManager.h"

Row<DesignTowerData> Tower::GetDesignTower() const {
    return TableManager::Get<DesignTower>().GetData(_type, _level);
}

Row<DesignTowerData> Tower::GetDesignTowerNextLevel() const {
    return TableManager::Get<DesignTower>().GetDataNextLevel(_type, _level);
}
