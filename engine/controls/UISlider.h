#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UISprite;

// A value from 0 to 1, shown by how much is seen of its child "Foreground". With a collider the finger sets it. A child
// "Thumb" stands where the value is.
class UISlider : public Component {
public:
    std::vector<Callback<void()>> onChange;  // called within SetValue, when the value is another one

    void Fields(FieldReader& fields) override;

    float Value() const { return _value; }
    void SetValue(float value);

    UISprite* Foreground() const;
    void SetForeground(UISprite& foreground);

    void Created() override;
    void OnPress(bool isPressed) override;
    void OnDrag(Vec2 way) override;

private:
    void ShowValue();
    void FollowFinger();

    float _value = 1;
    std::string _foregroundName = "Foreground";  // foreground="…" names another child
    Ref<UISprite> _foreground;
};
