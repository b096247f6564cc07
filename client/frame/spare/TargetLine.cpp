#include "client/frame/spare/TargetLine.h"

#include <numbers>

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UISprite.h"

void TargetLine::Fields(FieldReader& fields) {
    fields("form", _formName);
    fields("target", _targetName);
}

void TargetLine::Created() {
    _line = Object().Get<UISprite>();
    SceneObject& parent = *Object().Parent();
    if (!_targetName.empty()) SetLine(parent.Child(_formName), parent.Child(_targetName));
}

void TargetLine::SetLine(SceneObject& form, SceneObject& target) {
    _form = form;
    _target = target;
    Update();
}

void TargetLine::Update() {
    if (!_line || !_form || !_target) return;
    constexpr float overlap = 4;
    Vec2 way = _target->Position() - _form->Position();
    _line->SetWidth(std::trunc(way.Length() + overlap));
    Object().SetAngles({_offset.x, _offset.y, std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>});
    _line->SetEnabled(_target->IsActive());
}
