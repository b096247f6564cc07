#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// Calls the delegate when the player swipes to the left or right, once for each touch.
class SlideTouchInput : public Component {
public:
    using SlideTouchInputDelegate = Callback<void(SceneObject& target, bool isToTheRight)>;

    static SlideTouchInput& Add(SceneObject& target);  // returns the existing one if there is one
    void SetDelegate(SlideTouchInputDelegate del) { _callback = std::move(del); }
    void Move(bool isLeft);

    void Update() override;

private:
    bool MoveByWheelOrKeys();

    SlideTouchInputDelegate _callback;
    float _touchBegan = 0;  // horizontal position where the touch began, in pixels
    bool _isTouch = false;  // whether this touch has already been reported
};
