#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UISprite;

// A value from 0 to 1, shown by how much of the child "Foreground" is visible. With a collider, the player can set the
// value by touch. A child named "Thumb" follows the value.
class UISlider : public Component {
public:
    std::vector<Callback<void()>> onChange;  // called by SetValue if the value has changed

    void Fields(FieldReader& fields) override;

    float Value() const { return _value; }
    void SetValue(float value);

    UISprite* Foreground() const;
    void SetForeground(UISprite& foreground);

    void Created() override;
    void OnPress(bool isPressed) override;
    void OnDrag(Vec2 delta) override;

private:
    void ShowValue();
    void FollowFinger();

    float _value = 1;
    std::string _foregroundName = "Foreground";  // templates can name another child with foreground="…"
    Ref<UISprite> _foreground;
};
