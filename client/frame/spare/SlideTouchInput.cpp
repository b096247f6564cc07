#include "client/frame/spare/SlideTouchInput.h"

#include "engine/device/Device.h"
#include "engine/input/Input.h"
#include "engine/input/Touches.h"
#include "engine/objects/SceneObject.h"

SlideTouchInput& SlideTouchInput::Add(SceneObject& target) {
    return target.GetOrAdd<SlideTouchInput>();
}

void SlideTouchInput::Move(bool isLeft) {
    _isTouch = true;
    _callback(Object(), !isLeft);
}

// Developers can also use keys and the wheel. The wheel acts as two fingers, which spread when it turns away from the
// player.
bool SlideTouchInput::MoveByWheelOrKeys() {
    if (!Device::IsEditor()) return false;
    for (auto key : {Key::W, Key::E})
        if (Input::IsPressed(key)) return Move(key == Key::W), true;
    if (!Touches::IsWheel()) return false;
    const Touch& left = Touches::All().front();
    if (left.phase == Touch::Moved) Move(left.delta.x < 0);
    return true;
}

void SlideTouchInput::Update() {
    if (MoveByWheelOrKeys()) return;
    if (Touches::All().empty()) return;
    const Touch touch = Touches::All().front();
    if (touch.phase == Touch::Began) _touchBegan = touch.position.x;
    if (touch.phase == Touch::Began || touch.phase == Touch::Ended) _isTouch = false;
    if (touch.phase != Touch::Moved || _isTouch) return;
    float way = touch.position.x - _touchBegan, enough = 0.2f * float(Device::ScreenWidth());
    if (std::abs(way) > enough) Move(way < 0);
}
