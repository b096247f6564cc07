#pragma once

#include "base/Color.h"
#include "engine/objects/Component.h"

class BoxCollider;
class UILine;

// Draws the outline of a collider to make it visible.
class DrawBoxLine : public Component {
public:
    void DrawLine(const BoxCollider& inCollider);
    void ShowLine(bool isShow);

    void Fields(FieldReader& fields) override;
    void Created() override;

private:
    Color color = Color::Hex(0x00ff00);
    Ref<UILine> _line;
};
