#pragma once

#include "client/services/ads/AdsObject.h"
#include "phone/AdNetwork.h"

// The game's only ad network. It keeps a rewarded advertisement loaded, and doesn't offer any other type.
class IronSrcManager : public AdsObject {
public:
    bool Initialize() override;
    bool IsReady(AdsType type) override;
    int Show(AdsType type, AdsMessage callback, const std::string& placement) override;
    void ShowBanner() override {}
    void HideBanner() override {}

    static std::string Md5Sum(std::string_view text);
    static std::string GetAndroidAdMobID();  // identifies this device as a test device

private:
    void SdkInitializationCompletedEvent();
    void SdkInitializationFailedEvent(const std::string& error);
    void RewardedVideoOnLoadedEvent();
    void RewardedVideoOnAdLoadFailedEvent(const std::string& error);
    void RewardedVideoOnAdDisplayedEvent();
    void RewardedVideoOnAdDisplayedFailedEvent(const std::string& error);
    void RewardedVideoOnAdRewardedEvent() { _showResult = true; }
    void RewardedVideoOnAdClickedEvent();
    void RewardedVideoOnAdClosedEvent();
    void RewardedVideoOnAdInfoChangedEvent();
    void ImpressionDataReadyEvent(const AdNetwork::Impression& impression);
    void AdsResult();

    std::string _adUnitId;
    Ref<AdNetwork> _rewardedVideoAd;  // null until the network has started

    // For the advertisement that is being shown
    AdsMessage _delegate;
    std::string _arg;  // the placement
    bool _showResult = false;
};
