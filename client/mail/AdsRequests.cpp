#include "client/mail/AdsRequests.h"

#include "base/Unbuilt.h"
#include "client/account/AccountRequests.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/MailRequests.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"

template class RequestOf<WWWGetPlayAds, GetPlayAdsReq, GetPlayAdsAck>;
template class RequestOf<WWWPlayAdsRewardTime, PlayAdsRewardTimeReq, PlayAdsRewardTimeAck>;
template class RequestOf<WWWLoginReward, LoginRewardReq, LoginRewardAck>;
template class RequestOf<WWWReadyAdsRewardTime, ReadyAdsRewardTimeReq, ReadyAdsRewardTimeAck>;
template class RequestOf<WWWRevenueAds, RevenueAdsReq, RevenueAdsAck>;
template class RequestOf<WWWGetConnectReward, GetConnectRewardReq, GetConnectRewardAck>;

namespace {

void Receive(const TimedRewardAck& ack) {
    auto& player = Global::Instance();
    player._inventory.Add(ack._items);
    player._inventory.Add(ack._itemMoneys);
    player.AddAdsRewardTimeData(ack._adsRewardTimeData);
}

}  // namespace

void WWWGetPlayAds::Ack() {
    for (auto& timer : GetAck()._adsRewardTimeDataList) Global::Instance().AddAdsRewardTimeData(timer);
}

void WWWPlayAdsRewardTime::Ack() {
    auto& ack = GetAck();
    const AdsRewardType type = GetReq()._adsRewardType;
    Receive(ack);
    if (type != AdsRewardType::world)
        MainScene::InvokeUpdateInventory();
    else if (auto* scene = MainScene::Current())
        scene->ShowFxGetCash();

    if (type == AdsRewardType::relicGradeUp) {
        StageManager::Instance().SetStage(ack._stage);
        Unbuilt("PopupRelicItemGet and PopupStageInfo_SweepResult, if open: PlayAdsRelicCallback(GetReq(), ack)");
    }
    if (!ack._rewardList.empty()) Unbuilt("PopupAutoReward::UpdateView");
    Unbuilt("AdsRewardCoolTime::Save(type)");
    WebConnector::Instance().Add<WWWClientSaveGet>().Req();  // the server counts today's advertisements in them
}

void WWWLoginReward::Ack() {
    Receive(GetAck());
    MainScene::InvokeUpdateInventory();
    GlobalMenu::Instance().ShowFxAutoReward();
    Unbuilt("PopupAutoReward: close it");
}

void WWWReadyAdsRewardTime::Ack() {
    auto& timer = GetAck()._adsRewardTimeData;
    Global::Instance().AddAdsRewardTimeData(timer);
    Unbuilt("PopupAccessreward::InitPopup");
}

void WWWGetConnectReward::Ack() {
    if (GetAck()._isReward) WWWGetLastStorage::AddReq();
}
