#include "client/player/BattleInfo.h"

#include "base/Contains.h"
#include "client/player/belongings/PartyManager.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"

BattleInfo& BattleInfo::Instance() {
    static BattleInfo battleInfo;
    return battleInfo;
}

void BattleInfo::Init() {
    *this = {};
    _battleType = BattleType::Max;
}

void BattleInfo::SetStage(int stageId, std::vector<int> useItems) {
    Init();
    _battleType = BattleType::Stage;
    _battleCharacterList = PartyManager::Instance().GetCurrentPartyBattleCharacter();
    _stageId = stageId;
    for (int itemId : useItems) AddUseItem(itemId);
    _useRetryItem = std::move(useItems);
}

void BattleInfo::AddUseItem(int itemId) {
    _useItemType.push_back(TableManager::Get<DesignItem>().GetData(itemId)->_useFunctionType);
    _useItem.push_back(itemId);
}

bool BattleInfo::IsUseItem(int itemId) const {
    return Util::Contains(_useItem, itemId);
}

bool BattleInfo::IsUseType(UseFunctionType type) const {
    return Util::Contains(_useItemType, type);
}

Row<DesignStageData> BattleInfo::GetDesignStage() const {
    return TableManager::Get<DesignStage>().GetData(_stageId == 0 ? 1 : _stageId);
}
