#pragma once

#include "engine/widgets/DrawList.h"

// Keeps everything below an object drawn just above a widget that stands elsewhere.
class TargetRenderQChanger {
public:
    static void BuildTargetRenderQ(SceneObject& obj, UIWidget& target, int renderQ = 1) {
        DrawAbove::Place(obj, target, renderQ);
    }
};
