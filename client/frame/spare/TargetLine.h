#pragma once

#include "engine/objects/Component.h"

class UISprite;

// Stretches its sprite from one object to another while the second one is shown. Both must have the same parent.
class TargetLine : public Component {
public:
    void SetLine(SceneObject& form, SceneObject& target);
    // Tilt the line about its x and y axes, in degrees, from the next frame on.
    void SetOffsetX(float x) { _offset.x = x; }
    void SetOffsetY(float y) { _offset.y = y; }

    // In a template: form="Post" target="Kite", which are two siblings of the object.
    void Fields(FieldReader& fields) override;
    void Created() override;
    void Update() override;

private:
    std::string _formName, _targetName;
    Ref<SceneObject> _form, _target;
    Ref<UISprite> _line;
    Vec2 _offset;
};
