#include "client/services/AdsIntegration.h"

#include "base/Contains.h"
#include "base/program/Settings.h"
#include "base/text/LetterCase.h"
#include "base/text/SplitList.h"
#include "base/text/Trim.h"
#include "client/core/DBGameConfig.h"
#include "client/core/Option.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/screen/DeviceHelpers.h"
#include "client/frame/windows/MsgBox.h"
#include "client/player/progress/MissionProgress.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/ads/IronSrcManager.h"
#include "client/shop/ShopManager.h"
#include "engine/device/Device.h"
#include "tables/TableManager.h"
#include "tables/common/DesignCriteria.h"
#include "tables/common/DesignStandardTime.h"

namespace {

bool Answer(const AdsIntegration::AdsMessage& callback, AdsOutcome outcome) {
    callback(outcome);
    return outcome == AdsOutcome::Success;
}

}  // namespace

void AdsIntegration::Init() {
    if (initialize) return;
    auto& network = Scenes::Kept().Create("IRONSRC").Add<IronSrcManager>();
    network.Initialize();
    _adsObjctList["ironsrc"] = network;
    initialize = true;
}

void AdsIntegration::InitOrderList() {
    if (!_orderList.empty()) return;
    for (auto& key : Util::GetSplitList<std::string>(Util::ToLower(DBGameConfig::GetStr("ADS_ORDER"))))
        _orderList.emplace_back(Trim(key));
    if (_orderList.empty()) _orderList = {"ironsrc", Settings::Get("THIRD_AD_NETWORK"), "admob"};
}

std::vector<AdsObject*> AdsIntegration::Networks() const {
    std::vector<AdsObject*> networks;
    for (auto& key : _orderList)
        if (auto found = _adsObjctList.find(key); found != _adsObjctList.end()) networks.push_back(&*found->second);
    return networks;
}

AdsObject* AdsIntegration::GetReadyAds(AdsObject::AdsType type) {
    if (!initialize || !Device::IsMobile()) return nullptr;
    InitOrderList();
    if (_isAds) return nullptr;
    for (auto* network : Networks())
        if (ShopManager::Instance().IsNoAds() || network->IsReady(type)) return network;
    return nullptr;
}

bool AdsIntegration::ShowForReward(Callback<void()> watched, const std::string& placement) {
    if (_isReward) return true;
    auto* network = GetReadyAds(AdsObject::REWARD);
    if (!network) {
        MsgBox::Instance().Show(MsgBox::MsgBox_One, noneIsReady);
        return false;
    }
    _isReward = true;  // set before Show, which may call back at once
    auto end = [this, watched = std::move(watched)](eState state) {
        _isReward = false;
        state == Success ? watched() : InstanceMsg::AddMsg(notWatched);
    };
    Show({this, end}, network, placement);
    return true;
}

std::optional<AdsOutcome> AdsIntegration::Obstacle() const {
    if (!Util::IsNetworkOnline()) return Failed;
    if (_isAds) return Playing;
    if (!initialize) return Failed;
    return {};
}

bool AdsIntegration::Show(AdsMessage callback, AdsObject* target, const std::string& placement) {
    if (ShopManager::Instance().IsNoAds()) {
        callback(Success);
        NotifyAdsViewedForMission();
        return true;
    }
    if (auto obstacle = Obstacle()) return Answer(callback, *obstacle);
    // Missions count the attempt to watch, even if no network shows an advertisement.
    NotifyAdsViewedForMission();
    return (Device::IsMobile() && ShowFirstReady(AdsObject::REWARD, callback, target, placement)) ||
           Answer(callback, Failed);
}

bool AdsIntegration::ShowInterstitial(AdsMessage callback, AdsObject* target) {
    auto& languagesWithoutAds = TableManager::Get<DesignStandardTime>()._interstitialFilters;
    if (Util::Contains(languagesWithoutAds, Option::GetLanguageOrg()) || ShopManager::Instance().IsNoAutoAds())
        return Answer(callback, Success);
    if (auto obstacle = Obstacle()) return Answer(callback, *obstacle);
    if (!Device::IsMobile()) return Answer(callback, Failed);
    if (!ShowFirstReady(AdsObject::INTERSTITIAL, callback, target, "")) callback(Failed);
    return true;
}

bool AdsIntegration::ShowFirstReady(AdsObject::AdsType type, const AdsMessage& callback, AdsObject* target,
                                    const std::string& placement) {
    for (auto* network : target ? std::vector{target} : Networks()) {
        if (!network->IsReady(type)) continue;
        const bool hasBegun = network->Show(type, callback, placement) == 1;
        if (target && type == AdsObject::REWARD) AnalyticsIntegration::LogAdImpression(static_cast<int>(type));
        if (hasBegun) return true;
    }
    return false;
}

void AdsIntegration::NotifyAdsViewedForMission() {
    MissionProgress::Get().AddMissionProgress(DesignCriteriaData::Ads_Count, 1);
}

void AdsIntegration::LogAds(AdsObject::AdsType type, const std::string& placementId, AdsObject::eState state) {
    const std::string stage(EnumName(state));
    switch (type) {
        case AdsObject::INTERSTITIAL: return AnalyticsIntegration::LogAdsInterstitialShow("MainScene", stage);
        case AdsObject::REWARD: return AnalyticsIntegration::LogAdsRewardShow(placementId, stage);
        default: return AnalyticsIntegration::LogComplete(fmt::format("{}Ads_{}", EnumName(type), placementId));
    }
}
