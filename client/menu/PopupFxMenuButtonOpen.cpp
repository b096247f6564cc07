#include "client/menu/PopupFxMenuButtonOpen.h"

#include "client/frame/windows/PopupManager.h"
#include "client/menu/OpenContent.h"
#include "client/scenes/MainScene.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

void PopupFxMenuButtonOpen::InitPopup(OpenContentType type) {
    auto rule = OpenContent::GetData(type);
    if (!rule) return;
    for (auto* icon : Object().Child("Icons").Children()) icon->SetActive(icon->Name() == rule->_objName);
    Object().Child("ButtonName").Need<UILabel>().SetText(TableManager::String(rule->_language));
}

void PopupFxMenuButtonOpen::Message(UIButton&) {
    OpenContent::Instance().UpdateUI();
    MainScene::MainNextNotice();
    PopupManager::Instance().Close(Object());
}
