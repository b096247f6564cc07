#pragma once

#include <cstdint>

#include "client/frame/windows/PopupBase.h"

class IncreaseGauge;

// A new team level, and what it brings.
class PopupLevelUp : public PopupBase {
public:
    // A gauge that has reached the level waits until the window is closed.
    void InitPopup(int64_t exp, IncreaseGauge* gauge = nullptr);
    void Message(UIButton& button) override;

private:
    void StageRepeatAuto();

    Ref<IncreaseGauge> _increaseGauge;
};
