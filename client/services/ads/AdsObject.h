#pragma once

#include <string>

#include "base/EnumNames.h"
#include "engine/objects/Component.h"

// How a show ended. Callers know it as AdsIntegration::eState.
enum class AdsOutcome { Failed, Success, Not_Initialized, Playing };

// A network that has advertisements.
class AdsObject : public Component {
public:
    NESTED_ENUM(AdsType, BANNER, INTERSTITIAL, REWARD);
    using enum AdsType;
    NESTED_ENUM(eState, Start, Skip, Completed);  // the stages of a show, for the reports
    using AdsMessage = Callback<void(AdsOutcome)>;

    virtual bool Initialize() = 0;
    virtual bool IsReady(AdsType type) = 0;  // asking may make it load one
    // 1 when it has begun: then the callback follows. Else 0.
    virtual int Show(AdsType type, AdsMessage callback, const std::string& placement) = 0;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;

    std::string _adsName;
};
