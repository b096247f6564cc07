#include "client/services/ads/IronSrcManager.h"

#include "base/Log.h"
#include "base/codes/TextCode.h"
#include "base/program/Settings.h"
#include "base/text/LetterCase.h"
#include "client/core/ResManager.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/ads/AdmobUnitId.h"
#include "engine/device/Audio.h"
#include "engine/device/Device.h"
#include "phone/Analytics.h"
#include "phone/Attribution.h"

bool IronSrcManager::Initialize() {
    _adsName = "IronSrc";
    auto& ids = ResManager::GetObject_Inst("Common/", "Prefab_AdmobUnitId", Object()).Need<AdmobUnitId>();
    if (!ids._rewardAdListAos.empty()) _adUnitId = Settings::Get(ids._rewardAdListAos.front());
    AdNetwork::Instance().Init(Settings::Get(ids._ironSorceKeyAOS),
                               {this, &IronSrcManager::SdkInitializationCompletedEvent},
                               {this, &IronSrcManager::SdkInitializationFailedEvent});
    ids.Object().Destroy();
    return true;
}

void IronSrcManager::SdkInitializationCompletedEvent() {
    AdNetwork::Instance().impressionDataReady = {this, &IronSrcManager::ImpressionDataReadyEvent};
    if (_adUnitId.empty()) return;
    _rewardedVideoAd = AdNetwork::Instance();
    _rewardedVideoAd->CreateRewardedAd(
        _adUnitId, {.loaded = {this, &IronSrcManager::RewardedVideoOnLoadedEvent},
                    .displayed = {this, &IronSrcManager::RewardedVideoOnAdDisplayedEvent},
                    .rewarded = {this, &IronSrcManager::RewardedVideoOnAdRewardedEvent},
                    .clicked = {this, &IronSrcManager::RewardedVideoOnAdClickedEvent},
                    .closed = {this, &IronSrcManager::RewardedVideoOnAdClosedEvent},
                    .infoChanged = {this, &IronSrcManager::RewardedVideoOnAdInfoChangedEvent},
                    .loadFailed = {this, &IronSrcManager::RewardedVideoOnAdLoadFailedEvent},
                    .displayFailed = {this, &IronSrcManager::RewardedVideoOnAdDisplayedFailedEvent}});
    _rewardedVideoAd->LoadAd();
}

void IronSrcManager::SdkInitializationFailedEvent(const std::string& error) {
    Log::Normal("Advertisements did not start: " + error);
}

bool IronSrcManager::IsReady(AdsType type) {
    if (type != REWARD || !_rewardedVideoAd) return false;
    if (!_rewardedVideoAd->IsAdReady()) _rewardedVideoAd->LoadAd();
    return _rewardedVideoAd->IsAdReady();
}

// Returns 0 and keeps the current state if no advertisement is ready. Otherwise also resets _showResult, in case the
// previous advertisement's reward event came too late.
int IronSrcManager::Show(AdsType type, AdsMessage callback, const std::string& placement) {
    if (!IsReady(type)) return 0;
    _delegate = std::move(callback);
    _arg = placement;
    _showResult = false;
    Audio::SetMasterVolume(0);
    AdsIntegration::Instance()._isAds = true;
    _rewardedVideoAd->ShowAd();
    AdsIntegration::LogAds(REWARD, placement, eState::Start);
    return 1;
}

void IronSrcManager::AdsResult() {
    if (!std::exchange(AdsIntegration::Instance()._isAds, false)) return;
    Audio::SetMasterVolume(1);
    // Cleared before the callback, which may start the next advertisement.
    const bool isRewarded = std::exchange(_showResult, false);
    const std::string placement = std::exchange(_arg, {});
    std::exchange(_delegate, {})(isRewarded ? AdsOutcome::Success : AdsOutcome::Failed);
    AnalyticsIntegration::LogRetention(isRewarded ? "ads_view_admob" : "ads_fail_admob");
    AdsIntegration::LogAds(REWARD, placement, isRewarded ? eState::Completed : eState::Skip);
}

void IronSrcManager::RewardedVideoOnLoadedEvent() {
    Log::Normal("An advertisement is loaded");
}

void IronSrcManager::RewardedVideoOnAdLoadFailedEvent(const std::string& error) {
    Log::Normal("No advertisement was loaded: " + error);
}

void IronSrcManager::RewardedVideoOnAdInfoChangedEvent() {
    Log::Normal("The loaded advertisement is another one now");
}

void IronSrcManager::RewardedVideoOnAdDisplayedEvent() {
    AnalyticsIntegration::LogAdShowEvent("IronSource", "RewardAd");
}

void IronSrcManager::RewardedVideoOnAdClickedEvent() {
    AnalyticsIntegration::LogAdClickEvent("IronSource", "RewardAd");
}

void IronSrcManager::RewardedVideoOnAdDisplayedFailedEvent(const std::string& error) {
    Log::Normal("The advertisement was not shown: " + error);
    _showResult = false;
    RewardedVideoOnAdClosedEvent();
}

void IronSrcManager::RewardedVideoOnAdClosedEvent() {
    AdsResult();
    _rewardedVideoAd->LoadAd();
}

void IronSrcManager::ImpressionDataReadyEvent(const AdNetwork::Impression& impression) {
    if (!impression.revenue) return;
    Attribution::Instance().Track(Attribution::AdRevenue{
        "ironsource_sdk", *impression.revenue, "USD", impression.adNetwork, impression.adUnitId, impression.placement});
    Analytics::Log("ad_impression2", {{"ad_platform", "ironSource"},
                                      {"ad_source", impression.adNetwork},
                                      {"ad_unit_name", impression.adUnitId},
                                      {"ad_format", impression.instanceName},
                                      {"currency", "USD"},
                                      {"value", *impression.revenue}});
}

std::string IronSrcManager::Md5Sum(std::string_view text) {
    return Util::md5_hash(text);
}

std::string IronSrcManager::GetAndroidAdMobID() {
    return Util::ToUpper(Md5Sum(Device::Id()));
}
