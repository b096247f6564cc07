#include "engine/controls/UIButton.h"

#include "engine/controls/UIDragScrollView.h"
#include "engine/controls/UIPlaySound.h"
#include "engine/controls/UIScrollView.h"
#include "engine/drawing/Pictures.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr Vec2 pressedOffset{0, -4};  // how much lower the button's face is in the pressed pictures
constexpr Color dimmedInk = Color::Hex(0xd9cfe2);

// Whether the widget is a label or a glyph, which is a picture drawn in the colour of the label beside it.
bool IsInk(const UIWidget& widget) {
    auto* sprite = dynamic_cast<const UISprite*>(&widget);
    return sprite ? sprite->Atlas() == "Common/Glyph" : dynamic_cast<const UILabel*>(&widget) != nullptr;
}

// Turns "button_amber_big" into "button_cancel_big". Returns "" for a name without a colour.
std::string DisabledName(const std::string& name) {
    size_t color = name.find('_');
    if (color == name.npos) return "";
    size_t rest = name.find('_', color + 1);
    return name.substr(0, color) + "_cancel" + (rest == name.npos ? "" : name.substr(rest));
}

}  // namespace

void UIButton::Fields(FieldReader& fields) {
    bool isEnabled = true;
    fields("enabled", isEnabled);
    fields("pressed", FaceOf(State::Pressed).sprite);
    fields("disabled", FaceOf(State::Disabled).sprite);
    SetEnabled(isEnabled);
}

void UIButton::SetEnabled(bool isEnabled) {
    Component::SetEnabled(isEnabled);
    ResetState();
}

void UIButton::SetState(State state) {
    if (_state == state) return;
    _state = state;
    ShowFace();
}

void UIButton::SetSprite(State state, const std::string& name) {
    FaceOf(state).sprite = name;
    ShowFace();
}

void UIButton::SetColor(State state, const Color& color) {
    FaceOf(state).color = color;
    ShowFace();
}

void UIButton::Created() {
    auto* sprite = Object().Get<UISprite>();
    if (sprite && NormalSprite().empty()) FaceOf(State::Normal).sprite = sprite->SpriteName();
    ShowFace();
    if (Object().GetInParents<UIScrollView>()) Object().GetOrAdd<UIDragScrollView>();
}

std::string UIButton::SpriteOf(State state, const std::string& atlas) const {
    if (!FaceOf(state).sprite.empty()) return FaceOf(state).sprite;
    std::string name = NormalSprite();
    if (state == State::Pressed) name += "_pressed";
    if (state == State::Disabled) name = DisabledName(name);
    return Pictures::Find(atlas + "/" + name) ? name : NormalSprite();
}

void UIButton::ShowFace() {
    auto* sprite = Object().Get<UISprite>();
    if (!sprite || NormalSprite().empty()) return;
    std::string name = SpriteOf(_state, sprite->Atlas());
    sprite->SetSprite(name);
    PushContent(_state == State::Pressed && name != NormalSprite());
    DimContent(name == DisabledName(name));
    auto& color = FaceOf(_state).color ? FaceOf(_state).color : FaceOf(State::Normal).color;
    if (color) sprite->SetColor(*color);
}

void UIButton::PushContent(bool isDown) {
    if (isDown != _pushed.empty()) return;
    for (auto& child : std::exchange(_pushed, {}))
        if (child) child->SetPosition(child->Position() - pressedOffset);
    if (!isDown) return;
    for (auto* child : Object().Children()) {
        child->SetPosition(child->Position() + pressedOffset);
        _pushed.emplace_back(child);
    }
}

void UIButton::DimContent(bool isDimmed) {
    if (isDimmed != _dimmed.empty()) return;
    // Restore the original colours, except where the colour has been changed in the meantime.
    for (auto& [widget, color] : std::exchange(_dimmed, {}))
        if (widget && widget->Tint() == dimmedInk) widget->SetColor(color);
    if (!isDimmed) return;
    for (auto* widget : Object().AllBelow<UIWidget>()) {
        if (!IsInk(*widget)) continue;
        _dimmed.emplace_back(widget, widget->Tint());
        widget->SetColor(dimmedInk);
    }
}

void UIButton::OnPress(bool isPressed) {
    if (IsActive()) SetState(isPressed ? State::Pressed : State::Normal);
}

void UIButton::OnDrag(Vec2) {
    // The button looks pressed as long as a release now would be a click.
    auto* collider = Object().Get<BoxCollider>();
    bool isClick = TouchMessages::MayClick() && collider && collider->Covers(TouchMessages::HitPoint());
    SetState(isClick ? State::Pressed : State::Normal);
}

void UIButton::OnClick() {
    auto* sound = Object().Get<UIPlaySound>();
    for (auto& call : std::vector(onClick)) call(*this);
    // Play the sound even if a handler has hidden, disabled or destroyed the button, as tabs, requests and boxes do.
    if (sound) sound->Play();
}
