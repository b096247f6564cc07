#include "client/menu/GlobalMainMenu.h"

#include "client/characters/PopupCharacter.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/offers/PopupShopGatchaList.h"
#include "client/items/PopupItem.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/relics/PopupRelic.h"
#include "client/tower/PopupTowerLevelUp.h"
#include "client/tower/PopupUpgrade.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr int allUpgradeTabs = 4;
// Above a popup's own panels, and below the veil of the next popup.
constexpr int depthAbovePopup = PopupManager::DepthInterval - 5;

struct Menu {
    std::string_view name;
    void (*open)();
    bool (*isNew)();
};

const Menu menus[] = {
    {"Relic", [] { PopupManager::Instance().Show<PopupRelic>()->InitPopup(true); },
     [] { return !StageManager::Instance()._newRelicGroup.empty(); }},
    {"Character", [] { PopupManager::Instance().Show<PopupCharacter>()->InitPopup(); },
     [] { return Global::Instance()._inventory._char.CheckNew(); }},
    {"TowerLevelUp", [] { PopupManager::Instance().Show<PopupTowerLevelUp>()->InitPopup(); }, [] { return false; }},
    {"Upgrade", [] { PopupManager::Instance().Show<PopupUpgrade>()->InitPopup(); },
     [] { return Global::Instance().isUpgradeNews(allUpgradeTabs); }},
    {"Item", [] { PopupManager::Instance().Show<PopupItem>()->InitPopup(); },
     [] { return Global::Instance()._inventory._item.IsNewSummonItemId() > 0; }},
    {"ShopGatchaList", [] { PopupManager::Instance().Show<PopupShopGatchaList>()->InitPopup(); },
     [] { return GachaManager::Instance().IsNewGacha(); }},
};

const Menu* FindMenu(std::string_view name) {
    auto found = std::ranges::find(menus, name, &Menu::name);
    return found == std::end(menus) ? nullptr : found;
}

SceneObject* FindPopup(std::string_view name) {
    auto& popups = PopupManager::Instance();
    for (auto* popup : popups.Object().AllBelow<PopupBase>())
        if (popup->Name() == name && !popups.GetPopupName(popup->Object()).empty()) return &popup->Object();
    return nullptr;
}

float CellWidth(size_t buttons) {
    switch (buttons) {
        case 5: return 130;
        case 6: return 115;
        case 7: return 100;
        default: return 160;
    }
}

}  // namespace

void GlobalMainMenu::Init() {
    _restingDepth = Object().Need<UIPanel>().Depth();
    for (auto* button : Object().Children()) {
        SceneObject& icon = button->ChildAt(0);
        _menuList[button->Name()] = {icon, button->Child("Close"), icon.Find("New")};
    }
    UpdateSelect();
    SceneDirector::BuildButtonMessage(Object(), {this, &GlobalMainMenu::Message});
}

void GlobalMainMenu::Message(UIButton& button) {
    MenuOpen(button.Name());
}

void GlobalMainMenu::MenuOpen(const std::string& menu) {
    auto& popups = PopupManager::Instance();
    // The old page stays visible below the new one until the new one has appeared. If no new page opens, the old one
    // has to go at once, as it would hide the bar.
    SceneObject* page = FindPopup(menu) ? nullptr : popups.GetTopPopup();
    if (page && _menuList.find(page->Name()) != _menuList.end()) {
        popups.Close(*page);
        popups.ChangeDepth(*page, PopupManager::BaseDepth - PopupManager::DepthInterval);
    }
    popups.CloseAllPopup();
    MenuToggle(menu);
    UpdateSelect();
}

// A closed popup reports its end only in the next frame. Until then, the bar still shows which popup was open.
void GlobalMainMenu::MenuToggle(const std::string& menu) {
    auto icon = _menuList.find(menu);
    const bool wasOpen = icon != _menuList.end() && icon->second.close->IsActiveSelf();
    if (wasOpen || menu == "Close") return GlobalMenu::Instance().UpdateUI();
    if (auto* entry = FindMenu(menu)) entry->open();
}

// While one of its popups is open, the bar lies above that popup, so that the player can still use the bar.
void GlobalMainMenu::UpdateSelect() {
    int depth = _restingDepth;
    for (auto& [name, icon] : _menuList) {
        SceneObject* popup = FindPopup(name);
        icon.menu->SetActive(!popup);
        icon.close->SetActive(popup);
        if (popup) depth = popup->Need<UIPanel>().Depth() + depthAbovePopup;
    }
    Object().Need<UIPanel>().SetDepth(depth);
    Object().Parent()->Child("Front").Need<UIPanel>().SetDepth(depth - 1);
}

void GlobalMainMenu::IsNewMenu() {
    for (auto& [name, icon] : _menuList) {
        auto* entry = FindMenu(name);
        if (icon.newMark) icon.newMark->SetActive(entry && entry->isNew());
    }
}

void GlobalMainMenu::FitButtons() {
    auto& grid = Object().Need<UIGrid>();
    grid.cellWidth = CellWidth(grid.ChildList().size());
    grid.Reposition();
}
