#pragma once

#include <optional>
#include <string>

#include "phone/PhoneService.h"

// Plays rewarded advertisements: a sheet that covers the game and counts down. The player can close it before the end.
class AdNetwork : public Persistent<AdNetwork, PhoneService> {
public:
    struct Impression {
        std::optional<double> revenue;  // in dollars
        std::string adNetwork, adUnitId, placement, instanceName;
    };
    struct AdEvents {
        Callback<void()> loaded, displayed, rewarded, clicked, closed, infoChanged;
        Callback<void(const std::string& error)> loadFailed, displayFailed;
    };

    void Init(const std::string& appKey, Callback<void()> success, Callback<void(const std::string& error)> failure);

    // There is only one rewarded advertisement at a time, and showing it uses it up.
    void CreateRewardedAd(std::string adUnitId, AdEvents events);
    void LoadAd();
    bool IsAdReady() const { return _isLoaded; }
    void ShowAd();

    Callback<void(const Impression&)> impressionDataReady;

private:
    void Display();
    Routine CountDown();
    void Pressed(UIButton& button);

    std::string _adUnitId;
    AdEvents _events;
    bool _isLoading = false, _isLoaded = false;
    Routines::Id _countDown = 0;
};
