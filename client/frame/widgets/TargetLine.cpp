#include "client/frame/widgets/TargetLine.h"

#include <numbers>

#include "engine/objects/SceneObject.h"
#include "engine/widgets/UISprite.h"

void TargetLine::Created() {
    _line = Object().Get<UISprite>();
}

void TargetLine::SetLine(SceneObject& form, SceneObject& target) {
    _form = form;
    _target = target;
    Update();
}

void TargetLine::Update() {
    if (!_line || !_form || !_target) return;
    constexpr float Overlap = 4;
    Vec2 way = _target->Position() - _form->Position();
    _line->SetWidth(std::trunc(way.Length() + Overlap));
    Object().SetAngle(std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
    _line->SetEnabled(_target->IsActive());
}
