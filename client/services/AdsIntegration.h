#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/services/ads/AdsObject.h"
#include "engine/objects/SingleComponent.h"

// Shows all advertisements. A button that rewards the player for watching one needs a single call:
//
//     AdsIntegration::Instance().ShowForReward({this, &Window::Watched}, "relicItem");
//
// Show and ShowInterstitial call back exactly once, whatever happens. Any callback may run before the call returns.
class AdsIntegration : public Persistent<AdsIntegration> {
public:
    using eState = AdsOutcome;
    using enum AdsOutcome;
    using AdsMessage = AdsObject::AdsMessage;
    enum Text { noneIsReady = 46002, notWatched = 46008 };

    void Init();

    AdsObject* GetReadyAds(AdsObject::AdsType type);
    // Calls `watched` if the advertisement was watched to the end, or at once if the player has paid to remove
    // advertisements. Otherwise tells the player that there is no reward. Does nothing while another rewarded
    // advertisement is being shown. Returns false if no network has one ready, after telling the player in a message
    // box.
    bool ShowForReward(Callback<void()> watched, const std::string& placement);
    // Without a target, the networks are tried in order. Show succeeds at once if the player has paid to remove
    // advertisements. ShowInterstitial succeeds at once if the player gets no interstitials, because of a purchase or
    // their language.
    bool Show(AdsMessage callback, AdsObject* target, const std::string& placement);
    bool ShowInterstitial(AdsMessage callback, AdsObject* target);

    static void NotifyAdsViewedForMission();
    static void LogAds(AdsObject::AdsType type, const std::string& placementId, AdsObject::eState state);

    bool _isAds = false;  // whether an advertisement is on the screen

private:
    void InitOrderList();
    std::vector<AdsObject*> Networks() const;  // in the order in which they are tried
    bool ShowFirstReady(AdsObject::AdsType type, const AdsMessage& callback, AdsObject* target,
                        const std::string& placement);
    std::optional<eState> Obstacle() const;

    bool initialize = false;
    bool _isReward = false;               // whether a rewarded advertisement is being shown
    std::vector<std::string> _orderList;  // network names in the order to try; set on first use
    std::map<std::string, Ref<AdsObject>> _adsObjctList;
};
