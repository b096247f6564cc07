#pragma once

#include <cstdint>

#include "base/time/DateTime.h"
#include "client/frame/windows/PopupBase.h"

class WWWPlayAdsRewardTime;

// Base of the windows that offer the gold earned while the player was away, either as it is or increased for watching
// an advertisement. The server pays the amount that was due when the window opened.
class IdleGoldOffer : public PopupBase {
protected:
    void ShowOffer();
    void ShowGold(int64_t count);
    void Claim(UIButton& button);
    void WatchAds();

    virtual void UpdateView(int64_t rewardCount) = 0;  // called when the increased gold has been paid

    DateTime _openTime;

private:
    void Watched();
    void PlayAdsCallback(WWWPlayAdsRewardTime& request);
};
