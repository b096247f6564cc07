#pragma once

#include "client/frame/scrolling/PinchInput.h"

class MapCamera;

// Lets the player zoom a world map.
class PinchZoom3D : public PinchInput {
public:
    PinchZoom3D() : PinchInput(0.05f) {}

    void Init(MapCamera& camera, UIScrollView* scrollView);
    void ChangeValue(float minValue, float maxValue);  // limits for the field of view, in degrees
    void UpdateView(float delta);

    float _fieldOfView = 60;

protected:
    bool IsBlocked() const override;
    bool Spread(float way) override;

private:
    Ref<MapCamera> _camera;
    float _minValue = 15, _maxValue = 30;
};
