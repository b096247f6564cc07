#pragma once

#include "engine/objects/Component.h"

// A layer of the scenery that moves by a fixed share of the field's scrolling.
class BattleBackground : public Component {
public:
    enum class Movement { Horizontal, Vertical, Unrestricted, Max };
    // Must run after the springs that scroll the field, or the ground would slip under the units' feet.
    static constexpr AnimationStage Stage = AnimationStage::Skeleton;

    void Init(SceneObject& target, Movement movement, float offset);
    void UpdatePosition();

    void Animate() override { UpdatePosition(); }

private:
    Movement _movement = Movement::Max;
    Ref<SceneObject> _target;
    float _offset = 1;
};
