#include "client/rewards/IdleGoldOffer.h"

#include "base/time/GameClock.h"
#include "client/cards/ItemCard.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/Global.h"
#include "client/rewards/AdsRequests.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/shop/ShopManager.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int gold = DesignItem::_moneyId;
constexpr const char* placement = "accessReward1";

}  // namespace

void IdleGoldOffer::ShowOffer() {
    _openTime = Util::GetCurrentTime();
    ShowGold(Global::Instance().GetLoginGoldBonus(_openTime));
    if (ShopManager::Instance().IsNoAds())  // no advertisement to watch, so the buttons just say "x2"
        for (auto path : {"Buttons/Ads", "UpGrade"})
            if (auto* button = Object().Find(path)) Fill::Text(*button, "Label", "x2");
    AnalyticsIntegration::LogAdsReward(placement);
}

void IdleGoldOffer::ShowGold(int64_t count) {
    SceneObject& place = Object().Child("IconPosition");
    ItemCard::Remove(place);
    ItemCard::Add(place, ItemReward{gold, count});
}

void IdleGoldOffer::Claim(UIButton& button) {
    auto& request = WebConnector::Instance().Add<WWWLoginReward>();
    request.GetReq()._popupOpenTime = _openTime;
    request.Req(button);
}

void IdleGoldOffer::WatchAds() {
    if (!AdsIntegration::Instance().ShowForReward({this, &IdleGoldOffer::Watched}, placement))
        InstanceMsg::AddMsg(AdsIntegration::notWatched);
}

void IdleGoldOffer::Watched() {
    auto& request = WWWPlayAdsRewardTime::Add(AdsRewardType::loginBonus);
    request.GetReq()._popupOpenTime = _openTime;
    request._callBack = {this, &IdleGoldOffer::PlayAdsCallback};
    request.Req();
}

void IdleGoldOffer::PlayAdsCallback(WWWPlayAdsRewardTime& request) {
    if (!request.IsAcked() || request.GetAck()._rewardList.empty())
        return InstanceMsg::AddMsg(AdsIntegration::notWatched);
    UpdateView(request.GetAck()._rewardList.front()._count);
}
