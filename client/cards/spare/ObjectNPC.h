#pragma once

#include <string_view>

#include "engine/objects/Component.h"

// On a figure that belongs to a template: lets it do something once, and then stand idle again.
class ObjectNPC : public Component {
public:
    void ChangeAnimation(std::string_view ani);

private:
    void CallbackAniComplete(SceneObject& figure);
};
