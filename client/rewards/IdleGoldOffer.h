#pragma once

#include <cstdint>

#include "base/time/DateTime.h"
#include "client/frame/windows/PopupBase.h"

class WWWPlayAdsRewardTime;

// A window that offers the gold of the time away: as it is, or raised for watching an advertisement. The server pays
// for the moment at which it opened.
class IdleGoldOffer : public PopupBase {
protected:
    void ShowOffer();
    void ShowGold(int64_t count);
    void Claim(UIButton& button);
    void WatchAds();

    virtual void UpdateView(int64_t rewardCount) = 0;  // the raised gold was paid

    DateTime _openTime;

private:
    void Watched();
    void PlayAdsCallback(WWWPlayAdsRewardTime& request);
};
