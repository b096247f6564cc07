#include "client/missions/SpecialMissionRequests.h"

#include "client/connection/RequestRecords.h"
#include "client/mail/PopupMailGetAll.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/scenes/MainScene.h"

template class RequestOf<WWWGetSpecialMission, GetSpecialMissionReq, GetSpecialMissionAck>;
template class RequestOf<WWWSpecialMissionProgress, SpecialMissionProgressReq, SpecialMissionProgressAck>;
template class RequestOf<WWWSpecialMissionReward, SpecialMissionRewardReq, SpecialMissionRewardAck>;

void WWWGetSpecialMission::Ack() {
    auto& passes = SpecialMissionManager::Instance();
    passes.SetSpecialMissionGroups(GetAck()._specialMissionGroupList);
    passes.AddSpecialMissionReward(GetAck()._specialMissionRewardList);
}

void WWWSpecialMissionProgress::CheckDailyMission() {
    auto& request = WebConnector::Instance().Add<WWWSpecialMissionProgress>();
    request.GetReq().isCheckDailyMission = true;
    request.Req();
}

void WWWSpecialMissionProgress::Ack() {
    auto& ack = GetAck();
    SpecialMissionManager::Instance().Confirm(GetReq()._specialMissionIdList);
    if (!GetReq().isCheckDailyMission) return;  // the client counts everything else itself and may be ahead by now
    SpecialMissionManager::Instance().AddSpecialMissionGroup(ack._specialMissionGroupList);
    MainScene::InvokeUpdateNew();
}

bool WWWSpecialMissionReward::GetAckState(AckParam& ack) {
    return !RefuseEndedClaim(ack) && WWWData::GetAckState(ack);
}

void WWWSpecialMissionReward::Ack() {
    auto& ack = GetAck();
    SpecialMissionManager::Instance().AddSpecialMissionReward(ack._specialMissionList);
    PopupMailGetAll::ShowMailed(ack._rewardList);
}
