#pragma once

#include "engine/objects/Component.h"

// A layer of the scenery that goes a share of the way that the field is scrolled.
class BattleBackground : public Component {
public:
    enum class Movement { Horizontal, Vertical, Unrestricted, Max };
    // After the springs that scroll the field, or the ground would slip under the units' feet.
    static constexpr AnimationStage Stage = AnimationStage::Skeleton;

    void Init(SceneObject& target, Movement movement, float offset);
    void UpdatePosition();

    void Animate() override { UpdatePosition(); }

private:
    Movement _movement = Movement::Max;
    Ref<SceneObject> _target;
    float _offset = 1;
};
