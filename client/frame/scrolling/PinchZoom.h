#pragma once

#include "client/frame/scrolling/PinchInput.h"

// The player's zoom of the battle field. The device remembers it.
class PinchZoom : public PinchInput {
public:
    PinchZoom() : PinchInput(0.02f) {}

    void InitPinchZoom(float curScale, float minScale, float maxScale, UIScrollView* scrollView);
    void ChangeScale(float minScale, float maxScale);  // holds from the next change on
    void SetScale(float curScale) { _curScale = curScale; }
    void UpdateScale(float delta);

    float _curScale = 1;

protected:
    bool IsBlocked() const override;
    bool Spread(float way) override;

private:
    float _maxScale = 1, _minScale = 0.5f;
};
