#pragma once

#include "client/frame/scrolling/PinchInput.h"

// Lets the player zoom the object of a ScrollItem, in steps of a fixed size, however fast the fingers move.
class PinchZoomScrollItem : public PinchInput {
public:
    PinchZoomScrollItem() : PinchInput(1) {}

    void Fields(FieldReader& fields) override;
    void UpdateScale(float scale);

protected:
    bool Spread(float way) override;
    void PinchEnded() override;

private:
    float _maxScale = 1, _minScale = 0.5f;
};
