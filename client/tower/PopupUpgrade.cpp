#include "client/tower/PopupUpgrade.h"

#include "base/FindValue.h"
#include "base/numbers/Numbers.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/OpenContent.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "client/player/progress/MissionProgress.h"
#include "client/scenes/MainScene.h"
#include "client/tower/TowerRequests.h"
#include "client/tower/UpgradeCard.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"

namespace {

const DesignUpgradeData& RowOf(int designId) {
    return *TableManager::Get<DesignUpgrade>().GetData(designId);
}

LevelUpOffer NextLevelUp(const DesignUpgradeData& row) {
    return LevelUpOffer::Of(row, UpgradeCard::LevelOf(row), PlayerFacts::Get().TeamLevel());
}

std::string EffectAt(const DesignUpgradeData& row, int level) {
    return TableManager::GetContentsFunctionDesc(
        ContentsFunctionData{row._contentsFunctionType, row._contentsFunctionCondition, row.GetFunctionValue(level)});
}

// The name of a tab is its type, and the name of a card is the id of its upgrade.
int NumberOf(const SceneObject& object) {
    return ParseNumber<int>(object.Name());
}

}  // namespace

void PopupUpgrade::InitPopup() {
    _levelUpView.UpdateHotTimes();
    UpdateTab();
    MissionProgress::Get().CheckUpUpgradeMissionList();
    Tutorial::AddTutorialTemplate(Tutorial::First_Upgrade);
    OpenContent::SaveButtonFx(OpenContentType::openMenu_Upgrade);
}

void PopupUpgrade::SetTab(Tab tab) {
    if (std::exchange(_curTab, tab) != tab) UpdateTab();
}

void PopupUpgrade::UpdateTab() {
    for (auto* tab : Object().Child("Filter").Children()) Fill::Face(*tab, Tab{NumberOf(*tab)} == _curTab);
    UpdateTabGrid();
    _selectId = 0;
    if (_items.empty())
        Redraw();
    else
        Select(_items.begin()->first);
    Object().Child("ScrollView").Need<UIScrollView>().ResetPosition();  // after Redraw, whose marks affect the bounds
}

void PopupUpgrade::UpdateTabGrid() {
    SceneObject& grid = Object().Child("ScrollView/Grid");
    grid.DestroyChildren();
    _items.clear();
    for (auto& row : TableManager::Get<DesignUpgrade>().GetSort()) {
        if (row->_type != _curTab || NextLevelUp(*row).obstacle == LevelUpOffer::Obstacle::Locked) continue;
        SceneObject& card = UpgradeCard::Add(grid, *row);
        Fill::Text(card, "Name", row->_name);
        _items[row->_id] = card;
    }
    grid.Need<UIGrid>().Reposition();
    SceneDirector::BuildButtonMessage(grid, {this, &PopupUpgrade::OnSelect});
}

void PopupUpgrade::OnSelect(UIButton& button) {
    Select(NumberOf(button.Object()));
}

void PopupUpgrade::Select(int designId) {
    if (std::exchange(_selectId, designId) == designId) return;
    Global::Instance().addUpgradeNew(designId);
    Redraw();
}

void PopupUpgrade::Redraw() {
    for (auto* tab : Object().Child("Filter").Children())
        Fill::Show(*tab, "New", Global::Instance().isUpgradeNews(NumberOf(*tab) - 1));
    for (auto& [designId, card] : _items) UpdateRow(*card, RowOf(designId));

    Fill::Show(Object(), "Empty", _selectId == 0);
    Fill::Show(Object(), "Information", _selectId != 0);
    if (_selectId != 0) UpdateInformation(RowOf(_selectId));
}

void PopupUpgrade::UpdateRow(SceneObject& card, const DesignUpgradeData& row) {
    const LevelUpOffer levelUp = NextLevelUp(row);
    UpgradeCard::Update(card, row);
    Fill::Show(card, "On/Select", row._id == _selectId);
    Fill::Show(card, "On/HotTime", _levelUpView.IsCheaper(levelUp));
    Fill::Show(card, "On/LvUpPossible", _levelUpView.IsPossible(levelUp));
}

void PopupUpgrade::UpdateInformation(const DesignUpgradeData& row) {
    SceneObject& information = Object().Child("Information");
    SceneObject& place = information.Child("UpgradeCard_Position");
    place.DestroyChildren();
    UpgradeCard::Add(place, row).SetName("UpgradeCard");
    Fill::Text(information, "Label_ItemName", row._name);

    const bool isTop = NextLevelUp(row).obstacle == LevelUpOffer::Obstacle::TopLevel;
    SceneObject& normal = Fill::Show(information, "Normal", !isTop);
    SceneObject& top = Fill::Show(information, "MaxLevel", isTop);
    if (!isTop) return ShowNextLevel(normal, row);

    const int level = UpgradeCard::LevelOf(row);
    Fill::Text(top, "Lv", LevelText("LV.{0} (Max)", level));
    Fill::Text(top, "Label_Effect_Now", EffectAt(row, level));
}

void PopupUpgrade::ShowNextLevel(SceneObject& normal, const DesignUpgradeData& row) {
    const int level = UpgradeCard::LevelOf(row);
    Fill::Text(normal, "Lv", LevelText("LV.{0}", level));
    Fill::Text(normal, "Label_Effect_Before", EffectAt(row, level));
    Fill::Text(normal, "Label_Effect_After", EffectAt(row, level + 1));

    SceneObject& condition = normal.Child("ConditionGroup");
    const LevelUpOffer levelUp = NextLevelUp(row);
    const bool isTooLow = levelUp.obstacle == LevelUpOffer::Obstacle::TeamLevel;
    Fill::Show(condition, "Label_Lv", !isTooLow);
    Fill::Show(condition, "Label_LvMax", isTooLow);
    Fill::Text(condition, isTooLow ? "Label_LvMax" : "Label_Lv",
               LevelText("Lv.{0} / Lv.{1}", PlayerFacts::Get().TeamLevel(), level + 1));
    _levelUpView.ShowPrice(condition.Child("ItemCard_Grid"), levelUp);
}

void PopupUpgrade::OnUpgrade() {
    if (_selectId == 0) return;
    // An owned upgrade never counts as new, so it doesn't have to stay in the list of upgrades already seen.
    if (UpgradeCard::LevelOf(RowOf(_selectId)) > 0) Global::Instance().delUpgradeNew(_selectId);
    Redraw();
    SceneObject& effect = ResManager::GetObject_Inst("FxData/", "Prefab_Fx_UpgradeLvUp", *_items.at(_selectId));
    AnimationSequence::Add(effect).PlaySequence({"FxDestroy"});
}

void PopupUpgrade::UpdateCurrency() {
    Redraw();
}

void PopupUpgrade::UpdateEventBuff() {
    _levelUpView.UpdateHotTimes();
    Redraw();
}

// Updates the bottom bar. Its "new" mark disappears once the player has looked at every new upgrade.
void PopupUpgrade::PopupCloseCall() {
    MainScene::InvokeUpdateNew();
}

void PopupUpgrade::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "LevelUp") return LevelUp(button);
    if (button.Object().IsBelow(Object().Child("Filter"))) return SetTab(Tab{NumberOf(*button.Object().Parent())});
}

void PopupUpgrade::LevelUp(UIButton& button) {
    if (_selectId == 0 || !_levelUpView.Check(NextLevelUp(RowOf(_selectId)), LevelUpView::teamTooLow)) return;

    auto* owned = Util::FindValue(Global::Instance()._upgrades, _selectId);
    auto& request = WebConnector::Instance().Add<WWWUpUpgrade>();
    _levelUpView.Tell(request.GetReq());
    request.GetReq()._data = owned ? *owned : UpgradeData{._designId = _selectId};
    request.Req(button);
}
