#pragma once

#include <optional>

#include "base/EnumNames.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UIWidget;

// Shows its state on the object's sprite, and calls its handlers when it is clicked.
//
// The pictures for the other states are found by the name of the normal one: "button_amber" uses "button_amber_pressed"
// while pressed and "button_cancel" while disabled, if they exist. Templates and SetSprite can name others.
class UIButton : public Component {
public:
    NESTED_ENUM(State, Normal, Hover, Pressed, Disabled);

    // Called in this order. In popups and boxes, the back key calls only the first.
    std::vector<Callback<void(UIButton&)>> onClick;

    void Fields(FieldReader& fields) override;

    State GetState() const { return _state; }
    void SetState(State state);
    void SetEnabled(bool isEnabled);  // updates the picture too, even while the object is hidden

    const std::string& NormalSprite() const { return FaceOf(State::Normal).sprite; }
    void SetNormalSprite(const std::string& name) { SetSprite(State::Normal, name); }
    void SetSprite(State state, const std::string& name);
    void SetColor(State state, const Color& color);

    void Created() override;
    void Enabled() override { ResetState(); }
    void Disabled() override { ResetState(); }
    void OnPress(bool isPressed) override;
    void OnDrag(Vec2 delta) override;
    void OnClick() override;

private:
    struct Face {
        std::string sprite;          // if empty, found by the name of the normal sprite
        std::optional<Color> color;  // if not set, the normal state's colour; without that, the colour stays as it is
    };

    const Face& FaceOf(State state) const { return _faces[static_cast<int>(state)]; }
    Face& FaceOf(State state) { return _faces[static_cast<int>(state)]; }
    std::string SpriteOf(State state, const std::string& atlas) const;
    void ResetState() { SetState(IsEnabled() ? State::Normal : State::Disabled); }
    void ShowFace();
    void PushContent(bool isDown);
    void DimContent(bool isDimmed);

    State _state = State::Normal;
    Face _faces[4];
    // The button's contents move down with the pressed picture, and turn pale on the disabled one.
    std::vector<Ref<SceneObject>> _pushed;
    std::vector<std::pair<Ref<UIWidget>, Color>> _dimmed;
};
