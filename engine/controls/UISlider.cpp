#include "engine/controls/UISlider.h"

#include "engine/input/TouchMessages.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UISprite.h"

void UISlider::Fields(FieldReader& fields) {
    fields("value", _value);
    fields("foreground", _foregroundName);
}

void UISlider::Created() {
    if (!_foreground) _foreground = Object().Child(_foregroundName).Need<UISprite>();
    ShowValue();
}

UISprite* UISlider::Foreground() const {
    return _foreground.Get();
}

void UISlider::SetForeground(UISprite& foreground) {
    _foreground = foreground;
    ShowValue();
}

void UISlider::SetValue(float value) {
    value = value > 0 ? std::min(value, 1.0f) : 0;  // also turns NaN into 0
    if (_value == value) return;
    _value = value;
    ShowValue();
    for (auto& call : std::vector(onChange)) call();
}

void UISlider::ShowValue() {
    if (!_foreground) return;
    _foreground->SetFillAmount(_value);
    SceneObject* thumb = Object().Find("Thumb");
    if (!thumb) return;
    Rect box = _foreground->Box();
    Vec2 end = _foreground->Object().Position() + Vec2{Mix(box.min.x, box.max.x, _value), box.Center().y};
    thumb->SetPosition(end);
}

void UISlider::OnPress(bool isPressed) {
    if (isPressed) FollowFinger();
}

void UISlider::OnDrag(Vec2) {
    FollowFinger();
}

void UISlider::FollowFinger() {
    if (!_foreground) return;
    Rect box = _foreground->Box();
    Vec2 point = _foreground->Object().World().Inverse().Point(TouchMessages::HitPoint());
    if (box.Size().x > 0) SetValue((point.x - box.min.x) / box.Size().x);
}
