#pragma once

#include <string_view>

#include "engine/objects/Component.h"

class UIButton;

// A note above a place of its owner's. A tap on it puts it away.
class SimpleToolTip : public Component {
public:
    static SimpleToolTip& Add(SceneObject& target);  // or the one that the object has

    void Show(Vec2 worldPos, std::string_view msg);
    void OffsetLocalPosition(Vec2 offset);
    void Hide();

private:
    void Init();
    void Message(UIButton&) { Hide(); }
    void KeepOnScreen();

    Ref<SceneObject> _toolTip;
};
