#include "client/menu/PopupFxMenuButtonOpen.h"

#include "client/frame/ObjectHelpers.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/OpenContent.h"
#include "client/scenes/MainScene.h"
#include "tables/TableManager.h"

void PopupFxMenuButtonOpen::InitPopup(OpenContentType type) {
    auto rule = OpenContent::GetData(type);
    if (!rule) return;
    Util::ShowOnly(Object().Child("Icons"), rule->_objName);
    Fill::Text(Object(), "ButtonName", rule->_language);
}

void PopupFxMenuButtonOpen::Message(UIButton&) {
    OpenContent::Instance().UpdateUI();
    MainScene::MainNextNotice();
    PopupManager::Instance().Close(Object());
}
