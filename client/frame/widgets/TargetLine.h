#pragma once

#include "engine/objects/Component.h"

class UISprite;

// On a sprite: stretches it from one object to another, both with the same parent, for as long as the other is shown.
class TargetLine : public Component {
public:
    void SetLine(SceneObject& form, SceneObject& target);

    void Created() override;
    void Update() override;

private:
    Ref<SceneObject> _form, _target;
    Ref<UISprite> _line;
};
