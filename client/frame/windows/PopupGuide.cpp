#include "client/frame/windows/PopupGuide.h"

#include "client/frame/windows/AttachGuide.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

void PopupGuide::InitPopup(const AttachGuide& attach) {
    if (attach._prefab.empty()) Object().Child("Label").Need<UILabel>().SetText(TableManager::String(attach._msg));
}
