#include "client/frame/spare/IsShadowLabel.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"

void IsShadowLabel::Fields(FieldReader& fields) {
    fields("offset", _posOffset);
}

void IsShadowLabel::FirstFrame() {
    if (!_target) Make();
}

void IsShadowLabel::Make() {
    _target = Object().Get<UILabel>();
    if (!_target) return;
    if (auto* shadow = Object().Find("Shadow")) {
        _shadowLabel = shadow->Get<UILabel>();
        return;
    }
    SceneObject& shadow = Object().Create("Shadow");
    shadow.SetPosition(_posOffset);
    _shadowLabel = shadow.Add<UILabel>();
    _shadowLabel->SetStyle(_target->Style());
    _shadowLabel->SetSize(_target->Size());
    _shadowLabel->SetPivot(_target->Pivot());
    _shadowLabel->SetColor(Color::Hex(0x000000));
    _shadowLabel->SetDepth(_target->Depth() - 1);
    _shadowLabel->SetText(_target->Text());
}
