#pragma once

#include "engine/objects/Component.h"

class UIScrollView;

// Detects two fingers that move apart or together. Derived classes decide what this gesture changes.
class PinchInput : public Component {
public:
    bool IsScaling() const { return _isScaling; }
    void Changefactor(float factor) { _touchFactor = factor; }

    void Update() override;
    void Disabled() override { EndPinch(); }

protected:
    explicit PinchInput(float touchFactor) : _touchFactor(touchFactor) {}

    virtual bool IsBlocked() const { return false; }  // whether something in front takes the touches
    // `way` is how far the fingers have moved apart, in pixels times the touch factor. Returns whether anything
    // changed.
    virtual bool Spread(float way) = 0;
    virtual void PinchEnded() {}
    static float Clamp(float value, float least, float most) { return std::max(std::min(value, most), least); }

    Ref<UIScrollView> _scrollView;  // disabled during a pinch, so that the fingers don't drag it, too

private:
    void EndPinch();

    float _touchFactor;
    bool _isScaling = false;
    bool _isHolding = false;  // whether this pinch has disabled the scroll view
};
