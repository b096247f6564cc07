#pragma once

#include "engine/objects/Geometry.h"

class SceneObject;
class UIButton;
class UILabel;

// What stands on buttons and cards, and how.
namespace Faces {

Vec2 TextSize(const UILabel& label);             // what its lines take up
void Centre(SceneObject& icon, UILabel& label);  // side by side, in the middle of their parent
// A barred amber button looks disabled, and still takes presses to say why. Set the colours of its texts first.
void Bar(UIButton& button, bool isBarred);

}  // namespace Faces
