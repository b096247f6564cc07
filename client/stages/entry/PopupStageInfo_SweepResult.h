#pragma once

#include "client/frame/windows/PopupBase.h"

struct Stage;

// What a sweep has brought.
class PopupStageInfo_SweepResult : public PopupBase {
public:
    void PlayAdsRelicCallback(const ::Stage& stage);
};
