#pragma once

#include "engine/objects/Component.h"

// A far layer of pictures: it goes to the left, as far as it reaches, while an object with a collider is dragged.
class TownPerspective : public Component {
public:
    void SetTarget(SceneObject& target);

    void Created() override;
    void Update() override;

private:
    Ref<SceneObject> _target;
    float _targetMoveSizeX = 0, _possibleMoveSizeX = 0;
};
