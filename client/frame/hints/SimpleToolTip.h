#pragma once

#include <string_view>

#include "engine/objects/Component.h"

class UIButton;

// A tooltip that appears above a given place. Tapping it closes it.
class SimpleToolTip : public Component {
public:
    static SimpleToolTip& Add(SceneObject& target);  // returns the existing one if there is one

    void Show(Vec2 worldPos, std::string_view msg);
    void OffsetLocalPosition(Vec2 offset);
    void Hide();

private:
    void Init();
    void Message(UIButton&) { Hide(); }
    void KeepOnScreen();

    Ref<SceneObject> _toolTip;
};
