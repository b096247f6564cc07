#pragma once

#include <string_view>

#include "client/frame/windows/MsgBox.h"

// Boxes for problems that the player can't get past. The back key doesn't close them, and they open above PopupWait and
// PopupLock.
namespace ConnectionBox {

Ref<SceneObject> Show(std::string_view text, MsgBox::PopupMessage callBack = {});
Ref<SceneObject> ShowReturnToTitle(std::string_view text);  // its button leads to the title, whatever else is going on

}  // namespace ConnectionBox
