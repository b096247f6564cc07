#pragma once

#include <optional>

#include "base/EnumNames.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UIWidget;

// Shows on its object's sprite what state it is in, and calls who waits for its click.
//
// Its faces come from the sprite's name: "button_amber" looks for "button_amber_pressed" and, for what is disabled,
// "button_cancel". Others can be given.
class UIButton : public Component {
public:
    NESTED_ENUM(State, Normal, Hover, Pressed, Disabled);

    // Called in this order. The back key calls the first alone.
    std::vector<Callback<void(UIButton&)>> onClick;

    void Fields(FieldReader& fields) override;

    State GetState() const { return _state; }
    void SetState(State state);
    void SetEnabled(bool isEnabled);  // the face follows, also while the object is hidden

    const std::string& NormalSprite() const { return FaceOf(State::Normal).sprite; }
    void SetNormalSprite(const std::string& name) { SetSprite(State::Normal, name); }
    void SetSprite(State state, const std::string& name);
    void SetColor(State state, const Color& color);

    void Created() override;
    void Enabled() override { ShowRest(); }
    void Disabled() override { ShowRest(); }
    void OnPress(bool isPressed) override;
    void OnDrag(Vec2 way) override;
    void OnClick() override;

private:
    struct Face {
        std::string sprite;          // "": found by the normal one's name
        std::optional<Color> color;  // none: the normal one's, or else the sprite's own
    };

    const Face& FaceOf(State state) const { return _faces[static_cast<int>(state)]; }
    Face& FaceOf(State state) { return _faces[static_cast<int>(state)]; }
    std::string SpriteOf(State state, const std::string& atlas) const;
    void ShowRest() { SetState(IsEnabled() ? State::Normal : State::Disabled); }
    void ShowFace();
    void PushContent(bool isDown);
    void PaleContent(bool isPale);

    State _state = State::Normal;
    Face _faces[4];
    // What stands on the face goes down with it, and is paler on the disabled one.
    std::vector<Ref<SceneObject>> _pushed;
    std::vector<std::pair<Ref<UIWidget>, Color>> _paled;
};
