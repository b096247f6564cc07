#pragma once

#include "engine/objects/Component.h"

class UIScrollView;

// Two fingers that spread or close. What they change is up to the classes below.
class PinchInput : public Component {
public:
    bool IsScaling() const { return _isScaling; }
    void Changefactor(float factor) { _touchFactor = factor; }

    void Update() override;
    void Disabled() override { EndPinch(); }

protected:
    explicit PinchInput(float touchFactor) : _touchFactor(touchFactor) {}

    virtual bool IsBlocked() const { return false; }  // something stands in front
    virtual bool Spread(float way) = 0;               // in pixels times the factor; tells whether it is a change
    virtual void PinchEnded() {}
    static float Clamp(float value, float least, float most) { return std::max(std::min(value, most), least); }

    Ref<UIScrollView> _scrollView;  // rests meanwhile, so that the fingers do not drag it too

private:
    void EndPinch();

    float _touchFactor;
    bool _isScaling = false;
    bool _isHolding = false;  // the scroll view
};
