#include "client/frame/widgets/BesideText.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/BeforeDraw.h"
#include "engine/widgets/UILabel.h"

void BesideText::Fields(FieldReader& fields) {
    fields("gap", _gap);
    fields("label", _label);
}

void BesideText::Enabled() {
    if (!std::exchange(_isWaitingForDraw, true)) BeforeDraw::Call({this, &BesideText::Align});
}

void BesideText::Align() {
    _isWaitingForDraw = false;
    if (!Object().IsActive()) return;
    Enabled();  // the text may change, and its font
    auto& label = Object().Parent()->Child(_label).Need<UILabel>();
    const float icon = Object().Need<UIWidget>().Size().x, text = label.TextSize().x;
    const float left = -(icon + _gap + text) / 2;
    Object().SetPosition({left + icon / 2, Object().Position().y});
    label.Object().SetPosition({left + icon + _gap + text / 2, label.Object().Position().y});
}
