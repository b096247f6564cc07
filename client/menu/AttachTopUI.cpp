#include "client/menu/AttachTopUI.h"

#include <algorithm>

#include "client/account/PopupNameInput.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/cards/currency/BulletEffect.h"
#include "client/characters/lists/PopupBookCharacter.h"
#include "client/characters/lists/PopupCollection.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/screen/ResolutionAdapter.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/mail/PopupMail.h"
#include "client/mail/StorageManager.h"
#include "client/menu/GlobalMenu.h"
#include "client/menu/options/PopupOption.h"
#include "client/missions/windows/PopupAchievement.h"
#include "client/player/Global.h"
#include "client/player/belongings/CollectionManager.h"
#include "client/player/progress/OpenContentRule.h"
#include "client/scenes/MainScene.h"
#include "engine/controls/UISlider.h"
#include "engine/objects/FieldReader.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIPanel.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"

namespace {

// Releases the lock even after an error. Otherwise, objects created later would no longer adapt to the screen's height.
struct AdapterLock {
    AdapterLock() { ResolutionAdapter::_lock = true; }
    ~AdapterLock() { ResolutionAdapter::_lock = false; }
};

// Returns whether the player has a character whose reward in the book hasn't been collected yet.
bool CheckBookCharacter() {
    auto& global = Global::Instance();
    return std::ranges::any_of(global._inventory._char.GetList(), [&](auto& character) {
        return !global._gameData.IsBookCharacter(character->_designId);
    });
}

float LevelProgress(const CUser& user) {
    const float progress = user.GetTeamLevel()->IsMaxLevel() ? 1 : user.GetReqExpPercent();
    return std::isfinite(progress) ? progress : 0;
}

}  // namespace

void AttachTopUI::Fields(FieldReader& fields) {
    fields("title", _title);
}

void AttachTopUI::Init() {
    _topUI = ResManager::GetObject_Inst("Prefab/", "Prefab_TopUI", Object());
    _menuList = _topUI->Child("MenuList");
    SceneDirector::BuildButtonMessage(*_topUI, {this, &AttachTopUI::Message});
    UpdateNew();
}

void AttachTopUI::InitSceneTopUI() {
    Init();
    ShowMode(false);
    UpdateTeamLevel();
}

// On a tall screen, the bar stays with its popup instead of moving out to the edge, even if the window becomes tall
// later.
void AttachTopUI::InitPopupTopUI(int depth) {
    {
        const AdapterLock lock;
        Init();
    }

    constexpr int abovePopup = 32;  // above the popup, but below the next one
    WidgetExtension::RaisePanels(*_topUI, depth + abovePopup - _topUI->Need<UIPanel>().Depth());
    Fill::Text(*_topUI, "TitleGroup/Title", _title);
    SceneObject& entries = _menuList->Child("Grid");
    entries.Child("Achievment").SetActive(OpenContentRule::IsOpen(OpenContentType::openMenu_Achievement));
    entries.Child("Collection").SetActive(OpenContentRule::IsOpen(OpenContentType::openMenu_Collection));
    entries.Need<UIGrid>().Reposition();
    ShowMode(true);
}

void AttachTopUI::ShowMode(bool isPopup) {
    _topUI->Child("TitleGroup").SetActive(isPopup);
    _topUI->Child("UserInfoGroup").SetActive(!isPopup);
    SceneObject& counters = _topUI->Child("MoneyPosition");
    counters.Child("RedStone").SetActive(!isPopup);
    counters.Child("Ruby").SetActive(isPopup);
    counters.Need<UIGrid>().Reposition();
}

void AttachTopUI::SetCurrency(const std::vector<int>& itemIds) {
    SceneObject& counters = _topUI->Child("MoneyPosition");
    size_t bound = 0;
    for (size_t index = 0; index < std::min(itemIds.size(), counters.ChildCount()); ++index) {
        if (itemIds[index] <= 0) continue;
        counters.ChildAt(bound++).Need<AutoCurrency>().SetCurrency(itemIds[index]);
    }
    for (size_t index = 0; index < counters.ChildCount(); ++index) counters.ChildAt(index).SetActive(index < bound);
    counters.Need<UIGrid>().Reposition();
}

void AttachTopUI::SetWorldAP(int itemId) {
    _topUI->Child("MoneyPosition/RedStone").Need<AutoCurrency>().SetCurrency(itemId);
}

void AttachTopUI::UpdateCurrency() {
    for (auto* counter : _topUI->AllBelow<CurrencyView>()) counter->UpdateCurrency();
}

void AttachTopUI::UpdateTeamLevel() {
    const CUser& user = Global::Instance()._User;
    SceneObject& info = _topUI->Child("UserInfoGroup");
    info.Child("CreateName").SetActive(user._name.empty());
    info.Child("Name").SetActive(!user._name.empty());
    Fill::Text(info, "Name", user._name);
    Fill::Text(info, "UserLevel/Level", std::to_string(user.TeamLevel()));
    info.Child("LV/Graph").Need<UISlider>().SetValue(LevelProgress(user));
}

void AttachTopUI::UpdateNew() {
    const bool isMailNew = StorageManager::Instance().isNewAll();
    SceneObject& mail = _topUI->Child("Mail");
    mail.Child("New").SetActive(isMailNew);
    mail.Need<UIButton>().SetNormalSprite(isMailNew ? "round_amber" : "round_violet");
    const bool isBookNew = CheckBookCharacter();
    const bool isAchievementNew = UpdateAchievementNew();
    const bool isCollectionNew = CollectionManager::Instance().IsRewardNew();
    _menuList->Child("Grid/BookCharacter/New").SetActive(isBookNew);
    _menuList->Child("Grid/Collection/New").SetActive(isCollectionNew);
    _topUI->Child("Menu/New").SetActive(isBookNew || isAchievementNew || isCollectionNew);
}

bool AttachTopUI::UpdateAchievementNew() {
    if (!OpenContentRule::IsOpen(OpenContentType::openMenu_Achievement)) return false;
    _menuList->Child("Grid/Achievment/New").SetActive(Global::IsAchievementNew());
    return Global::IsAchievementNew();
}

bool AttachTopUI::CheckEscapeMenu() {
    if (!_isMenuListOpen) return false;
    ShowMenuList(false);
    return true;
}

void AttachTopUI::ShowMenuList(bool isShow) {
    if (isShow == _isMenuListOpen) return;
    _isMenuListOpen = isShow;
    _menuList->SetActive(true);
    _menuList->Child("MenuClose").SetActive(isShow);
    auto end = [isShow](SceneObject& list) { list.SetActive(isShow); };
    AnimationSequence::Add(*_menuList)
        .PlaySequence({isShow ? "Ani_TopUIMenu_Open" : "Ani_TopUIMenu_Close"}, {this, end});
}

void AttachTopUI::ShowFxGetCach() {
    SceneObject& effect = _topUI->Child("Fx_GetCash");
    effect.SetWorldPosition(GlobalMenu::Instance().GetAdsObj().WorldPosition());
    SceneObject& icon = _topUI->Child("MoneyPosition/Cash").Need<AutoCurrency>().GetImageObj();
    effect.Need<BulletEffect>().Play(&icon, {this, &AttachTopUI::UpdateCurrency});
}

void AttachTopUI::Message(UIButton& button) {
    const std::string& name = button.Name();
    if (name == "Close") return ClosePopup();
    if (name == "CreateName") return PopupManager::Instance().Show<PopupNameInput>()->InitPopup(true);
    if (name == "Mail") return PopupMail::Open(button);
    if (name == "Menu") return ShowMenuList(!_isMenuListOpen);
    if (name == "MenuClose") return ShowMenuList(false);
    if (button.Object().IsBelow(*_menuList)) return OpenFromMenuList(name);
}

void AttachTopUI::ClosePopup() {
    MainScene::InvokeUpdateInventory();
    MainScene::MainNextNotice();
    PopupManager::Instance().Close(Object());
}

void AttachTopUI::OpenFromMenuList(const std::string& entry) {
    ShowMenuList(false);
    if (entry == "BookCharacter") return PopupManager::Instance().Show<PopupBookCharacter>()->InitPopup();
    if (entry == "Collection") return PopupManager::Instance().Show<PopupCollection>()->InitPopup();
    if (entry == "Option") return PopupManager::Instance().Show<PopupOption>()->InitPopup();
    if (entry == "Achievment") return OpenAchievements();
}

void AttachTopUI::OpenAchievements() {
    Global::SetAchievementNew(false);
    UpdateNew();
    PopupManager::Instance().Show<PopupAchievement>()->InitPopup();
}
