#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/services/ads/AdsObject.h"
#include "engine/objects/SingleComponent.h"

// Every advertisement is shown through this. A button that rewards who watches one takes one call:
//
//     AdsIntegration::Instance().ShowForReward({this, &Window::Watched}, "relicItem");
//
// Show and ShowInterstitial call back exactly once, whatever happens. Any callback may come within the call.
class AdsIntegration : public Persistent<AdsIntegration> {
public:
    using eState = AdsOutcome;
    using enum AdsOutcome;
    using AdsMessage = AdsObject::AdsMessage;
    enum Text { noneIsReady = 46002, notWatched = 46008 };

    void Init();

    AdsObject* GetReadyAds(AdsObject::AdsType type);
    // Calls back only when the advertisement was watched to its end, and else tells the player. While one is shown, a
    // further call does nothing. False when no network has one ready, which a box has said.
    bool ShowForReward(Callback<void()> watched, const std::string& placement);
    // Without a target the networks are tried in their order. Who has paid for no advertisements succeeds at once.
    bool Show(AdsMessage callback, AdsObject* target, const std::string& placement);
    bool ShowInterstitial(AdsMessage callback, AdsObject* target);

    static void NotifyAdsViewedForMission();
    static void LogAds(AdsObject::AdsType type, const std::string& placementId, AdsObject::eState state);

    bool _isAds = false;  // one is on the screen

private:
    void InitOrderList();
    std::vector<AdsObject*> Networks() const;  // in their order
    bool ShowFirstReady(AdsObject::AdsType type, const AdsMessage& callback, AdsObject* target,
                        const std::string& placement);
    std::optional<eState> Obstacle() const;

    bool initialize = false;
    bool _isReward = false;               // one is shown for a reward
    std::vector<std::string> _orderList;  // fixed by its first use
    std::map<std::string, Ref<AdsObject>> _adsObjctList;
};
