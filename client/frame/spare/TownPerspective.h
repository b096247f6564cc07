#pragma once

#include "engine/objects/Component.h"

// A distant layer of pictures. While the target, an object with a collider, is dragged, the layer moves to the left in
// proportion, as far as its own width allows.
class TownPerspective : public Component {
public:
    void SetTarget(SceneObject& target);

    void Created() override;
    void Update() override;

private:
    Ref<SceneObject> _target;
    float _targetMoveSizeX = 0, _possibleMoveSizeX = 0;
};
