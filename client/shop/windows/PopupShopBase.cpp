#include "client/shop/windows/PopupShopBase.h"

#include "base/numbers/Numbers.h"
#include "base/time/GameClock.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PlayerViews.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "client/shop/cards/ShopForm.h"
#include "engine/controls/UIScrollView.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/UIGrid.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

std::string ReadKey(std::string_view mark, int popupGroup, int categoryId) {
    return fmt::format("{}G{}{}{}", popupGroup, categoryId, mark, Global::Instance()._User._id);
}

}  // namespace

bool PopupShopBase::IsUnread(std::string_view mark, int popupGroup, int categoryId) {
    return Preferences::GetText(ReadKey(mark, popupGroup, categoryId), "0") == "0";
}

void PopupShopBase::Open(int popupGroup, int categoryGroup) {
    _popupGroup = popupGroup;
    const auto tabs = Tabs();
    InvokeTab(categoryGroup <= 0 && !tabs.empty() ? tabs.front()->_group : categoryGroup);
    ShowSelectedTab();
}

// Scrolls to the selected tab, unless all tabs fit side by side.
void PopupShopBase::ShowSelectedTab() {
    auto& list = Object().Child("CategoryTab").Need<UIScrollView>();
    auto* tab = list.Object().Find(fmt::format("Grid/{}", _categoryGroup));
    if (tab && list.HasMore()) Util::MoveScrollView(list, *tab, false, false);
}

std::vector<PopupShopBase::Section> PopupShopBase::Tabs() const {
    return Categories().GetActiveCategoryGroup(_popupGroup);
}

std::vector<PopupShopBase::Section> PopupShopBase::Sections() const {
    return Categories().GetActiveCategorySubGroup(_popupGroup, _categoryGroup);
}

void PopupShopBase::InvokeTab(int categoryGroup) {
    _day = Util::GetCurrentDayAtMidnight();
    _categoryGroup = categoryGroup;
    Preferences::SetText(ReadKey(ReadMark(), _popupGroup, _categoryGroup), "1");
    Preferences::Save();
    InitTab();
    InitSubCategory();
    ShowCurrencies();
    GlobalMenu::Instance().UpdateShopPopupBtn();
    UpdateUI(false);
    Object().Child("SubCategoryList").Need<UIScrollView>().ResetPosition();
}

void PopupShopBase::SelectTab(UIButton& button) {
    InvokeTab(ParseNumber<int32_t>(button.Object().Parent()->Name()));
}

void PopupShopBase::InitTab() {
    SceneObject& grid = Object().Child("CategoryTab/Grid");
    grid.DestroyChildren();
    for (auto& row : Tabs()) {
        SceneObject& tab = Object().Child("Prefab_Tab").Copy(grid);
        tab.SetName(std::to_string(row->_group));
        tab.SetActive(true);
        Fill::Text(tab, "On/Label", row->_name);
        Fill::Text(tab, "Off/Label", row->_name);
        Fill::Face(tab, row->_group == _categoryGroup);
        Fill::Show(tab, "IsNew", IsUnread(ReadMark(), row->_popupGroup, row->_group));
    }
    SceneDirector::BuildButtonMessage(grid, {this, &PopupShopBase::SelectTab});
    grid.Need<UIGrid>().Reposition();
}

ShopForm& PopupShopBase::AddForm(SceneObject& list) const {
    return _curList.empty() ? ShopFormWindow::Add(list) : ShopFormNormal::Add(list);
}

void PopupShopBase::InitSubCategory() {
    SceneObject& list = Object().Child("SubCategoryList");
    for (auto& form : _curList) form->Object().Destroy();
    _curList.clear();
    for (auto& section : Sections()) _curList.emplace_back(AddForm(list))->init(section);
}

void PopupShopBase::UpdateUI(bool Init) {
    for (auto& form : _curList) Init ? form->init() : form->UpdateUI();
    Stack();
    Fill::Show(Object(), "WarningLabel1", Categories().IsPopupWarningLabel(_popupGroup, _categoryGroup));
    PlayerViews::ShowCounters(Object());
}

void PopupShopBase::Stack() {
    constexpr float gap = 12;
    float top = 0;
    for (auto& form : _curList) {
        form->Object().SetPosition({0, top});
        top -= form->GetHeight() + gap;
    }
}

// Reloads the page on a new day, which brings other goods and new limits, and may remove a whole tab.
void PopupShopBase::Update() {
    if (_day == DateTime() || _day == Util::GetCurrentDayAtMidnight()) return;
    const auto tabs = Tabs();
    const bool isThere = std::ranges::any_of(tabs, [&](auto& tab) { return tab->_group == _categoryGroup; });
    Open(_popupGroup, isThere ? _categoryGroup : 0);
}

void PopupShopBase::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
