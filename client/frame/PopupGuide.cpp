#include "client/frame/PopupGuide.h"

#include "client/frame/AttachGuide.h"
#include "engine/UILabel.h"
#include "tables/TableManager.h"

void PopupGuide::InitPopup(const AttachGuide& attach) {
    if (attach._prefab.empty()) Object().Child("Label").Need<UILabel>().SetText(TableManager::String(attach._msg));
}
