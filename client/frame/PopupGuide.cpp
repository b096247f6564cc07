#include "client/frame/PopupGuide.h"

#include "client/frame/AttachGuide.h"
#include "client/frame/Texts.h"
#include "engine/UILabel.h"

void PopupGuide::InitPopup(const AttachGuide& attach) {
    if (attach._prefab.empty()) Object().Child("Label").Need<UILabel>().SetText(Texts::String(attach._msg));
}
