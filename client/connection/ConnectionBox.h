#pragma once

#include <string_view>

#include "client/frame/windows/MsgBox.h"

// Boxes for what the player cannot get past: the back key leaves them open, and no overlay that waits for the server
// covers their button.
namespace ConnectionBox {

Ref<SceneObject> Show(std::string_view text, MsgBox::PopupMessage callBack = {});
Ref<SceneObject> ShowForTitle(std::string_view text);  // its button leads to the title, whatever else is going on

}  // namespace ConnectionBox
