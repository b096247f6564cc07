#pragma once

#include "engine/widgets/DrawList.h"

// Keeps `obj` and everything below it drawn just above `target`, a widget elsewhere in the scene.
class TargetRenderQChanger {
public:
    static void BuildTargetRenderQ(SceneObject& obj, UIWidget& target, int renderQ = 1) {
        DrawAbove::Attach(obj, target, renderQ);
    }
};
