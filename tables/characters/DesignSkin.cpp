#include "tables/characters/DesignSkin.h"

#include "base/time/GameClock.h"
#include "tables/TableManager.h"

Row<DesignSkinData> DesignSkin::GetLevelData(int characterId, int levelupType) const {
    for (auto& row : GetLevelData(characterId))
        if (row->_levelupType == levelupType) return row;
    return nullptr;
}

Row<DesignSkinData> DesignSkin::GetActiveByShopId(int shopId) {
    auto now = Util::GetCurrentTime();
    for (auto& row : TableManager::Get<DesignSkin>()._dicData)
        if (row->_shopId == shopId && row->IsActive(now)) return row;
    return nullptr;
}

void DesignSkin::CalcRow(Data& row) {
    _dicLevelData[row._characterId].push_back(&row);
    _lastId = std::max(_lastId, row._id);
}

MAKE_TABLE(DesignSkin)
MAKE_TABLE(DesignSkinLevelup)
