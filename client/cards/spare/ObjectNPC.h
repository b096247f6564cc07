#pragma once

#include <string_view>

#include "engine/objects/Component.h"

// Added to a figure in a template. Plays an animation once, and then returns to "idle".
class ObjectNPC : public Component {
public:
    void ChangeAnimation(std::string_view ani);

private:
    void CallbackAniComplete(SceneObject& figure);
};
