#include "client/menu/OpenContent.h"

#include "client/core/Option.h"
#include "client/menu/AttachTopUI.h"
#include "client/menu/GlobalMainMenu.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"
#include "engine/widgets/UIGrid.h"

namespace {

using enum OpenContentType;

constexpr const char* fxName = "Prefab_ButtonOpenFx";
constexpr OpenContentType allTypes[] = {openMenu_Tower,       openMenu_Upgrade,    openMenu_Gatcha,
                                        openMenu_Event,       openMenu_PopupShop,  openMenu_ChangeWorld,
                                        openMenu_Achievement, openMenu_Collection, openMenu_Dungeon};

SceneObject& ButtonOf(OpenContentType type, const MainScene& scene) {
    SceneObject& menu = GlobalMenu::Instance().Object();
    switch (type) {
        case openMenu_Tower: return menu.Child("Menu/TowerLevelUp");
        case openMenu_Upgrade: return menu.Child("Menu/Upgrade");
        case openMenu_Gatcha: return menu.Child("Menu/ShopGatchaList");
        case openMenu_Event: return menu.Child("EventBtn/Grid/Event");
        case openMenu_PopupShop: return menu.Child("ShopBtn");
        case openMenu_Achievement: return scene.TopBar().Bar().Child("MenuList/Grid/Achievment");
        case openMenu_Collection: return scene.TopBar().Bar().Child("MenuList/Grid/Collection");
        case openMenu_Dungeon: return menu.Child("Dungeon");
        default: return scene.ChangeWorldButton();
    }
}

// An entry that the last battle has opened stays hidden until its notice has announced it.
bool IsShown(OpenContentType type) {
    return OpenContentRule::IsOpen(type) && type != StageManager::Instance()._openContentType;
}

// All new entries sparkle. Only the newest also glows, so that a single thing on the screen stands out.
void ShowFx(const SceneObject& button, bool isShown, bool isNewest) {
    auto* fx = button.FindDeep(fxName);
    if (!fx) return;
    fx->SetActive(isShown);
    fx->Child("Glow").SetActive(isNewest);
}

}  // namespace

OpenContent::Type OpenContent::FindOpenContentType(int stage) {
    auto rule = GetData(stage);
    return rule ? rule->_type : Type::max;
}

void OpenContent::SaveButtonFx(Type type) {
    if (Option::IsOpenContent(type)) return;
    Option::SetOpenContent(type, true);
    Instance().UpdateButtonFx();
}

void OpenContent::ResetButtonFx() {
    for (auto type : allTypes) Option::SetOpenContent(type, false);
    Instance().UpdateButtonFx();
}

void OpenContent::UpdateUI() {
    auto* scene = MainScene::Current();
    if (!scene || scene->WorldId() != 1) return;
    for (auto type : allTypes) {
        if (!GetData(type)) continue;
        SceneObject& button = ButtonOf(type, *scene);
        _targetForm[type] = button;
        button.SetActive(IsShown(type));
        if (auto* grid = button.Parent()->Get<UIGrid>()) grid->Reposition();
    }
    GlobalMenu::Instance().MainMenu().FitButtons();
    _menuButtonFx = scene->TopBar().Bar().Child("Menu").Child(fxName);
    _menuList = scene->TopBar().Bar().Child("MenuList");
    UpdateButtonFx();
}

void OpenContent::UpdateButtonFx() {
    _isFxInMenuList = false;
    auto stageOfNew = [](Type type) {
        return !Option::IsOpenContent(type) && IsShown(type) ? GetData(type)->_stage : 0;
    };
    int newest = 0;
    for (auto& [type, button] : _targetForm) newest = std::max(newest, stageOfNew(type));
    for (auto& [type, button] : _targetForm) {
        const bool isNew = stageOfNew(type) > 0, isNewest = isNew && stageOfNew(type) == newest;
        if (type == openMenu_PopupShop)
            for (auto* shop : button->Child("Grid").Children()) ShowFx(*shop, isNew, isNewest);
        else
            ShowFx(*button, isNew, isNewest);
        _isFxInMenuList |= isNew && button->IsBelow(*_menuList);
    }
}

// While the side menu is closed, its button is highlighted if the menu contains a new entry.
void OpenContent::Update() {
    if (_menuButtonFx) _menuButtonFx->SetActive(_isFxInMenuList && !_menuList->IsActiveSelf());
}
