#pragma once

class SceneObject;
class UIButton;
class UILabel;

// What stands on buttons and cards, and how.
namespace Faces {

void Centre(SceneObject& icon, UILabel& label);  // side by side, in the middle of their parent
// A barred amber button looks disabled, and still takes presses to say why. Set the colours of its texts first.
void Bar(UIButton& button, bool isBarred);

}  // namespace Faces
