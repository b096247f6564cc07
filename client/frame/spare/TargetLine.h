#pragma once

#include "engine/objects/Component.h"

class UISprite;

// On a sprite: stretches it from one object to another, both with the same parent, for as long as the other is shown.
class TargetLine : public Component {
public:
    void SetLine(SceneObject& form, SceneObject& target);
    // How far it is tilted about its other axes, in degrees, from the next frame on.
    void SetOffsetX(float x) { _offset.x = x; }
    void SetOffsetY(float y) { _offset.y = y; }

    //   form="Post" target="Kite"   two of its sisters
    void Fields(FieldReader& fields) override;
    void Created() override;
    void Update() override;

private:
    std::string _formName, _targetName;
    Ref<SceneObject> _form, _target;
    Ref<UISprite> _line;
    Vec2 _offset;
};
