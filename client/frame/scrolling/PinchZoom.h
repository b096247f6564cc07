#pragma once

#include "client/frame/scrolling/PinchInput.h"

// Lets the player zoom the battlefield. The device remembers the zoom.
class PinchZoom : public PinchInput {
public:
    PinchZoom() : PinchInput(0.02f) {}

    void InitPinchZoom(float curScale, float minScale, float maxScale, UIScrollView* scrollView);
    void ChangeScale(float minScale, float maxScale);  // takes effect at the next zoom
    void SetScale(float curScale) { _curScale = curScale; }
    void UpdateScale(float delta);

    float _curScale = 1;

protected:
    bool IsBlocked() const override;
    bool Spread(float way) override;

private:
    float _maxScale = 1, _minScale = 0.5f;
};
