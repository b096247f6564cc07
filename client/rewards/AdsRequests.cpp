#include "client/rewards/AdsRequests.h"

#include "client/account/AccountRequests.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/MailRequests.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/player/progress/StageManager.h"
#include "client/rewards/PopupAccessreward.h"
#include "client/rewards/PopupAutoReward.h"
#include "client/scenes/MainScene.h"
#include "client/services/AdsRewardCoolTime.h"
#include "client/stages/relics/PopupRelicItemGet.h"
#include "client/stages/sweep/PopupStageInfo_SweepResult.h"

template class RequestOf<WWWGetPlayAds, GetPlayAdsReq, GetPlayAdsAck>;
template class RequestOf<WWWPlayAdsRewardTime, PlayAdsRewardTimeReq, PlayAdsRewardTimeAck>;
template class RequestOf<WWWLoginReward, LoginRewardReq, LoginRewardAck>;
template class RequestOf<WWWReadyAdsRewardTime, ReadyAdsRewardTimeReq, ReadyAdsRewardTimeAck>;
template class RequestOf<WWWRevenueAds, RevenueAdsReq, RevenueAdsAck>;
template class RequestOf<WWWGetConnectReward, GetConnectRewardReq, GetConnectRewardAck>;

void WWWGetPlayAds::Ack() {
    for (auto& timer : GetAck()._adsRewardTimeDataList) Global::Instance().AddAdsRewardTimeData(timer);
}

WWWPlayAdsRewardTime& WWWPlayAdsRewardTime::Add(AdsRewardType type) {
    auto& request = WebConnector::Instance().Add<WWWPlayAdsRewardTime>();
    request.GetReq()._adsRewardType = type;
    return request;
}

void WWWPlayAdsRewardTime::Ack() {
    auto& ack = GetAck();
    const AdsRewardType type = GetReq()._adsRewardType;
    Global::Instance().AddAdsRewardTimeData(ack._adsRewardTimeData);
    if (auto* scene = MainScene::Current(); scene && type == AdsRewardType::world) {
        Global::Instance()._inventory.Add(ack._items);
        Global::Instance()._inventory.Add(ack._itemMoneys);
        scene->ShowFxGetCash();  // the counter only changes when the flying gems reach it
    } else {
        AddToInventory(ack._items, ack._itemMoneys);
    }

    if (type == AdsRewardType::relicGradeUp) {
        StageManager::Instance().SetStage(ack._stage);
        auto& popups = PopupManager::Instance();
        if (auto popup = popups.GetPopupScript<PopupRelicItemGet>()) popup->PlayAdsRelicCallback(ack._stage);
        if (auto popup = popups.GetPopupScript<PopupStageInfo_SweepResult>()) popup->PlayAdsRelicCallback(ack._stage);
    }
    AdsRewardCoolTime::Save(type);
    WebConnector::Instance().Add<WWWClientSaveGet>().Req();  // the saves include today's count of advertisements
}

void WWWLoginReward::Ack() {
    auto& ack = GetAck();
    AddToInventory(ack._items, ack._itemMoneys);
    Global::Instance().AddAdsRewardTimeData(ack._adsRewardTimeData);
    GlobalMenu::Instance().ShowFxAutoReward();
    PopupManager::Instance().Close<PopupAutoReward>();
}

void WWWReadyAdsRewardTime::Ack() {
    auto& timer = GetAck()._adsRewardTimeData;
    Global::Instance().AddAdsRewardTimeData(timer);
    if (timer._adsRewardType != AdsRewardType::loginBonus || !MainScene::Current()) return;
    if (!timer._isReady) return MainScene::MainNextNotice();
    PopupManager::Instance().Show<PopupAccessreward>()->InitPopup();
}

void WWWGetConnectReward::Ack() {
    if (GetAck()._isReward) WWWGetLastStorage::AddReq();
}
