#pragma once

class SceneObject;
class UIButton;
class UILabel;

// The look of buttons and cards.
namespace Faces {

void Centre(SceneObject& icon, UILabel& label);  // places both side by side in the middle of their parent
// Makes an amber button look disabled, or normal again. The button still reacts to taps, so that it can say why it is
// unavailable. Set the colours of its texts first.
void ShowAsDisabled(UIButton& button, bool isDisabled);

}  // namespace Faces
