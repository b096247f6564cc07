#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Tells when the finger has slid to one side, once for each time that it comes down.
class SlideTouchInput : public Component {
public:
    using SlideTouchInputDelegate = Callback<void(SceneObject& target, bool isToTheRight)>;

    static SlideTouchInput& Add(SceneObject& target);  // or the one that the object has
    void SetDelegate(SlideTouchInputDelegate del) { _callback = std::move(del); }
    void Move(bool isLeft);

    void Update() override;

private:
    bool MoveByWheelOrKeys();

    SlideTouchInputDelegate _callback;
    float _touchBegan = 0;  // in pixels
    bool _isTouch = false;  // told already
};
