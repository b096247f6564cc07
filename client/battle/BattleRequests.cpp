#include "client/battle/BattleRequests.h"

#include "client/connection/RequestRecords.h"
#include "client/menu/GlobalMenu.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/shop/InstantShopInventory.h"
#include "rules/EventBuffManager.h"
#include "tables/TableManager.h"

template class RequestOf<WWWBattleStart, BattleStartReq, BattleStartAck>;
template class RequestOf<WWWBattleStage, BattleStageReq, BattleStageAck>;

void WWWBattleStage::SetStage(const DesignStageData& designStage, const std::vector<Shared<Character>>& party) {
    using Buff = EventBuff::type;
    auto& req = GetReq();
    for (auto& group : EventBuffManager::Instance().GetClientBuffGroupList(
             {Buff::relic_reward_ratio_up, Buff::exp_reward_up, Buff::random_reward_up, Buff::specific_reward_up,
              Buff::battle_ap_amount_down}))
        req._activeBuffGroup.push_back(*group);
    req._worldId = designStage._worldId;
    req._stage = designStage._stage;
    for (auto& character : party)
        req._attackValue = std::max(req._attackValue, character->GetAttack({}, {}).Truncate<int64_t>());
}

bool WWWBattleStage::GetAckState(AckParam& ack) {
    _isBuffOutOfDate = ack._result == STATE_EVENT_BUFF_NOT_SYNC;
    return WWWData::GetAckState(ack);
}

void WWWBattleStage::Ack() {
    auto& ack = GetAck();
    auto& stages = StageManager::Instance();
    stages._isFirstClear = false;
    Global::Instance()._requestStoreReviewStageIdx = 0;
    InstantShopInventory::Instance().Add(ack._instantShop);

    if (ack._stage)
        RecordStage(ack);
    else if (auto designStage = TableManager::Get<DesignStage>().GetStage(GetReq()._worldId, GetReq()._stage))
        stages.SetBattleLost(*designStage);

    LogBattle(ack);
    GlobalMenu::Instance().UpdateUI();
    Global::Instance()._isRegistered |= MissionListManager::Instance().ReqMissionNew();
}

void WWWBattleStage::RecordStage(const BattleStageAck& ack) {
    auto& stages = StageManager::Instance();
    stages.SetBattleResult(*ack._stage, ack._listWorld, !ack._firstRewardCharacters.empty());
    if (stages._isFirstClear) {
        Global::Instance()._requestStoreReviewStageIdx = ack._stage->GetDesignStage()->_id;
        AnalyticsIntegration::LogFirstStageClear(ack._stage->_worldId, ack._stage->_stage);
    }
    MissionProgressManager::Instance().CountReceivedCharacters(ack._firstRewardCharacters);
}

void WWWBattleStage::LogBattle(const BattleStageAck& ack) {
    const int worldId = GetReq()._worldId, stage = GetReq()._stage;
    const bool isWin = ack._battleResult == BattleStageReq::Win;
    AnalyticsIntegration::Battle(static_cast<int>(BattleInfo::BattleType::Stage), ack._battleResult, worldId, stage);
    if (isWin && !StageManager::Instance()._isFirstClear) return;
    auto designStage = TableManager::Get<DesignStage>().GetStage(worldId, stage);
    AnalyticsIntegration::LogBattleStage(isWin, designStage ? designStage->_id : 0, worldId, stage);
}
