#pragma once

#include <cstdint>

#include "client/frame/windows/PopupBase.h"

class IncreaseGauge;

// Announces a new team level and its rewards.
class PopupLevelUp : public PopupBase {
public:
    // `gauge` is the gauge that has reached the new level, if any. It pauses until the window is closed.
    void InitPopup(int64_t exp, IncreaseGauge* gauge = nullptr);
    void Message(UIButton& button) override;

private:
    void StageRepeatAuto();

    Ref<IncreaseGauge> _increaseGauge;
};
