#pragma once

#include <string>

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

// The result of showing an advertisement. Callers use it as AdsIntegration::eState.
enum class AdsOutcome { Failed, Success, Not_Initialized, Playing };

// An ad network.
class AdsObject : public Component {
public:
    NESTED_ENUM(AdsType, BANNER, INTERSTITIAL, REWARD);
    using enum AdsType;
    NESTED_ENUM(eState, Start, Skip, Completed);  // how far an advertisement has got, for analytics
    using AdsMessage = Callback<void(AdsOutcome)>;

    virtual bool Initialize() = 0;
    virtual bool IsReady(AdsType type) = 0;  // may also start loading an advertisement
    // Returns 1 if the advertisement has started; the callback then follows. Otherwise returns 0.
    virtual int Show(AdsType type, AdsMessage callback, const std::string& placement) = 0;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;

    std::string _adsName;
};
