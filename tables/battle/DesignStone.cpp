#include "tables/battle/DesignStone.h"

#include "tables/TableManager.h"

Row<DesignStoneLevelData> DesignStoneData::GetLevel(int level) const {
    return TableManager::Get<DesignStoneLevel>().GetData(_id, level);
}

Row<DesignStoneLevelData> DesignStoneData::GetMaxLevel() const {
    return TableManager::Get<DesignStoneLevel>().GetDataMax(_id);
}

MAKE_TABLE(DesignStone)
MAKE_TABLE(DesignStoneLevel)
