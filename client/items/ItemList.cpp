#include "client/items/ItemList.h"

#include "base/FindValue.h"
#include "client/cards/ItemCard.h"
#include "client/core/ResManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/scrolling/UIWrapContentReBase.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/items/ItemSort.h"
#include "client/player/Global.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIPanel.h"
#include "rules/CharacterPrices.h"
#include "tables/shop/DesignItem.h"

namespace {

enum Text { selectionFull = 64001 };

constexpr int itemsPerRow = 6;

bool IsStoneOfFinishedHero(const DesignItemData& item) {
    if (item._useFunctionType != DesignItemData::UseFunctionType::Character_Summon) return false;
    auto hero = Global::Instance()._inventory._char.FindCharacter(item._useFunctionValue);
    return hero && CharacterPrices::HasAllStarsAndEquipment(*hero);
}

}  // namespace

ItemList& ItemList::Add(SceneObject& parent, SelectDelegate selectDelegate) {
    auto& list = ResManager::GetObject_Inst("Prefab/Object/", "Prefab_ItemList", parent).Add<ItemList>();
    list.Init(std::move(selectDelegate));
    if (auto* above = parent.GetInParents<UIPanel>()) WidgetExtension::RaisePanels(list.Object(), above->Depth());
    return list;
}

void ItemList::Init(SelectDelegate selectDelegate) {
    _selectDelegate = std::move(selectDelegate);
    _scrollView = Object().Child("Item/View").Need<UIScrollView>();
    _sort = ResManager::GetObject_Inst("Prefab/Object/", "Prefab_ItemSort", Object().Child("TopButton/PositionSort"))
                .Add<ItemSort>();
    _sort->Init({this, &ItemList::ChangeSortDelegate});
}

ItemSort& ItemList::Sort() const {
    return *_sort;
}

void ItemList::UpdateList() {
    _sort->UpdateList();
}

void ItemList::UpdateSortView() {
    _sort->UpdateViewList();
}

void ItemList::ShowTopButton(bool show) {
    Fill::Show(Object(), "TopButton", show);
}

void ItemList::ChangeSelectCount(int count) {
    _selectCount = count;
    _selectList.clear();
    UpdateViewList();
}

void ItemList::SetSellInfo(SellInfo sellInfo, bool isSelling) {
    _sellInfo = std::move(sellInfo);
    _isSelling = isSelling;
    UpdateViewList();
}

void ItemList::ChangeSortDelegate(bool isChangeFilter) {
    if (isChangeFilter) _scrollView->ResetPosition();
    UpdateViewList();
}

void ItemList::UpdateViewList() {
    const int count = static_cast<int>(_sort->ViewList().size());
    UIWrapContentReBase::SetupWrapContentItem(*_scrollView, *ResManager::NeedObject("Prefab/Object/", "Prefab_ItemRow"),
                                              (count + itemsPerRow - 1) / itemsPerRow, {this, &ItemList::FillRow});
    Fill::Show(Object(), "Item/NoItem", count == 0);
}

void ItemList::FillRow(SceneObject& row, int, int realIndex) {
    if (row.ChildCount() == 0) {
        for (int place = 0; place < itemsPerRow; ++place)
            ItemCard::Add(row, Shared<Item>(), true, true).SetLongTouch({});
        row.Need<UIGrid>().Reposition();
        SceneDirector::BuildButtonMessage(row, {this, &ItemList::SelectObject});
    }
    auto& items = _sort->ViewList();
    size_t index = std::abs(realIndex) * itemsPerRow;
    row.SetName(std::to_string(std::abs(realIndex)));
    for (auto* card : row.Children()) {
        card->SetName(std::to_string(index));
        FillCard(card->Need<ItemCard>(), index < items.size() ? items[index] : nullptr);
        ++index;
    }
}

void ItemList::FillCard(ItemCard& card, Shared<Item> item) {
    card.SetCard(item);
    card.Object().SetActive(bool(item));
    if (!item) return;
    card.New();
    card.EnchantMax(IsStoneOfFinishedHero(*item->GetDesignItem()));
    auto* sold = Util::FindValue(_sellInfo, item->_designId);
    card.SellInfo(sold != nullptr, sold ? *sold : 0);
    if (!sold) card.Check(_selectList.contains(item->_idx));
    if (_isSelling)
        card.Sell();
    else
        card.Prohibition(false);
}

void ItemList::SelectObject(UIButton& button) {
    auto* card = button.Object().Get<ItemCard>();
    if (!card || card->IsProhibition()) return;
    const Shared<Item> item = card->GetItem();
    if (_selectCount > 0) CheckItem(item);
    _selectDelegate(button, item);
}

void ItemList::CheckItem(const Shared<Item>& item) {
    if (_selectCount == 1) _selectList.clear();
    if (_selectList.contains(item->_idx))
        _selectList.erase(item->_idx);
    else if (std::cmp_less(_selectList.size(), _selectCount))
        _selectList[item->_idx] = item;
    else
        InstanceMsg::AddMsg(selectionFull);
    UpdateViewList();
}
