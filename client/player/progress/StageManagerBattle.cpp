#include "base/Contains.h"
#include "client/core/Option.h"
#include "client/player/BattleInfo.h"
#include "client/player/progress/OpenContentRule.h"
#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelic.h"

using WorldType = DesignWorldData::WorldType;
using MakeType = DesignWorldData::WorldMakeType;

void StageManager::SetBattleResult(const Stage& data, const std::vector<World>& worlds, bool isCharacterReward) {
    const StageNumber stage{data._stage};
    const int relicBefore = IsActiveRelic(data._worldId, stage);
    _isFirstClear = !IsClear(data._worldId, stage);
    SetStage(data);
    SetWorldList(worlds, false);

    auto designStage = data.GetDesignStage();
    auto designWorld = data.GetDesignWorld();
    if (_isFirstClear) SetFirstClear(*designStage, *designWorld);
    if (relicBefore == 0)
        if (int relic = IsActiveRelic(data._worldId, stage)) _activeRelic = relic;
    if (isCharacterReward) _isFirstClearCharacterReward = true;

    if (designWorld->_worldType == WorldType::Event || designWorld->_worldMakeType == MakeType::Trial) {
        _activeRelic = 0;
        _nextStageId = StageId::None;
        _newRelicGroup.clear();
    }
    _returnStageId = designStage->Id();
}

void StageManager::SetBattleLost(const DesignStageData& designStage) {
    _isFirstClear = false;
    auto world = designStage.GetDesignWorld();
    if (world->_worldType != WorldType::Event || world->_worldMakeType != MakeType::Tower) return;
    BattleInfo::Instance()._stageId = 0;
    _returnStageId = designStage.Id();
}

void StageManager::SetFirstClear(const DesignStageData& designStage, const DesignWorldData& designWorld) {
    const auto makeType = designWorld._worldMakeType;
    const bool isPlayedOnce =
        designWorld._clearLimit == DesignWorldData::ClearLimit::Account && designWorld._clearLimitCount == 1;
    if (makeType == MakeType::Trial || (makeType != MakeType::Tower && isPlayedOnce)) _clearStageId = designStage.Id();
    // If BattleInfo names no stage, most maps focus on the stage to play next.
    const bool staysAtStage =
        makeType == MakeType::Fragment || (makeType == MakeType::Trial && designWorld._worldType != WorldType::Event);
    if (!staysAtStage) BattleInfo::Instance()._stageId = 0;

    for (int worldId : TableManager::Get<DesignWorld>().FindOpenWorldFromStageId(designStage._id)) {
        auto group = TableManager::Get<DesignRelicGroup>().GetDataFromWorldId(worldId);
        if (group && !Util::Contains(_newRelicGroup, group->_id)) _newRelicGroup.push_back(group->_id);
    }
    if (IsClearWorld(designWorld._id) && designWorld._rewardItemType > 0) _clearWorldId = designWorld._id;
    _closeStage.clear();
    for (int closed : designStage._closeStage) _closeStage.push_back(StageNumber{closed});

    auto& next = TableManager::Get<DesignStage>().GetNextStage(designStage._worldId, designStage._stage);
    if (next.empty()) {
        _nextStageId = StageId::None;
    } else if (makeType != MakeType::Fragment || !next[0]->IsHidden() ||
               Option::GetOptionHiddenStageEffect(next[0]->_id) > 0) {
        _nextStageId = IsClear(*next[0]) ? StageId::None : next[0]->Id();
    }  // otherwise the map plays its own effect for the hidden stage

    if (designWorld._id != 1) return;
    if (auto rule = OpenContentRule::FindStage(designStage._stage)) _openContentType = rule->_type;
}
