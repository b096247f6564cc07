#pragma once

#include "client/frame/scrolling/PinchInput.h"

// Beside a ScrollItem: scales its object step by step, however fast the fingers are.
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
