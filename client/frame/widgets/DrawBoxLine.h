#pragma once

#include "engine/objects/Component.h"

class BoxCollider;
class UILine;

// Draws the outline of a collider, for who looks for it.
class DrawBoxLine : public Component {
public:
    void DrawLine(const BoxCollider& inCollider);
    void ShowLine(bool isShow);

    void Created() override;

private:
    Ref<UILine> _line;
};
