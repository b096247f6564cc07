#include "client/items/PopupItem.h"

#include "base/text/TextFormat.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/ItemList.h"
#include "client/items/ItemRequests.h"
#include "client/items/PopupItemInfoNormal.h"
#include "client/items/PopupItemInfoSell.h"
#include "client/items/PopupItemInfoSellConfirm.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "rules/SaleLine.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

enum Text { nothingChosen = 46006, noSpareStones = 50727, sellSpareStones = 50728 };

constexpr const char* hotTimeMark = "SellMode/SellInfo/Gold/HotTime";

ItemInven& Items() {
    return Global::Instance()._inventory._item;
}

EventBuffManager::Groups SellingHotTimes() {
    return EventBuffManager::Instance().GetClientBuffGroupList({EventBuff::type::item_sell_price_up});
}

void ShowInfo(const Shared<Item>& item) {
    if (item) PopupManager::Instance().Show<PopupItemInfoNormal>()->InitPopupSummon(item);
}

}  // namespace

void PopupItem::InitPopup() {
    _buffGroupList = SellingHotTimes();
    _itemList = ItemList::Add(Object().Child("PositionList"), {this, &PopupItem::SelectItem});

    const int stoneId = Items().IsNewSummonItemId();
    if (stoneId > 0)
        Tutorial::AddTutorialTemplate(Tutorial::First_Item_Inven, {this, [=] { ShowInfo(Items().Get(stoneId)); }});
}

void PopupItem::Message(UIButton& button) {
    if (button.Name() == "Close") return _isSellMode ? SellMode() : PopupManager::Instance().Close(Object());
    if (button.Name() == "Sell") return _isSellMode ? AskToSell() : SellMode();
    if (button.Name() == "AllMaxSell") return SellSpareStones();
}

void PopupItem::SellMode() {
    _isSellMode = !_isSellMode;
    SceneObject& panel = Fill::Show(Object(), "SellMode", true);
    auto end = [isShown = _isSellMode](SceneObject& moved) { moved.SetActive(isShown); };
    AnimationSequence::Add(panel).PlaySequence({_isSellMode ? "Ani_Inventory_Sell_Open" : "Ani_Inventory_Sell_Close"},
                                               {this, end});
    _sellInfo.clear();
    ShowHotTime();
    UpdateSellInfo();
}

void PopupItem::ShowHotTime() {
    Fill::Show(Object(), hotTimeMark,
               EventBuffManager::IsBuff(_buffGroupList, EventBuff::type::item_sell_price_up, {}));
}

void PopupItem::SelectItem(UIButton&, Shared<Item> item) {
    if (!_isSellMode) return ShowInfo(item);
    if (_sellInfo.contains(item->_designId)) return SetSellInfo(*item, 0);
    if (item->_count == 1) return SetSellInfo(*item, 1);
    PopupManager::Instance().Show<PopupItemInfoSell>()->InitPopup(item);
}

void PopupItem::SetSellInfo(const Item& item, int64_t count) {
    _sellInfo.erase(item._designId);
    if (count > 0) _sellInfo[item._designId] = count;
    UpdateSellInfo();
}

PopupItem::Sale PopupItem::GetSale() const {
    Sale sale;
    for (auto [itemId, count] : _sellInfo) {
        auto row = TableManager::Get<DesignItem>().GetData(itemId);
        const SaleLine line = SaleLine::Of(*row, count, _buffGroupList);
        const bool isStone = row->_useFunctionType == DesignItemData::UseFunctionType::Character_Summon;
        (isStone ? sale.other : sale.gold) += line.value;
        if (isStone) sale.otherItem = row->_sellItemType;
        sale.hasBonus |= line.bonus > 0;
    }
    return sale;
}

void PopupItem::UpdateSellInfo() {
    const Sale sale = GetSale();
    if (!_sellInfo.empty()) Fill::Show(Object(), hotTimeMark, sale.hasBonus);
    Fill::Text(Object(), "SellMode/SellInfo/Gold/Icon/Count", FormatText("{0:N0}", sale.gold));
    Fill::Text(Object(), "SellMode/SellInfo/Other/Count", FormatText("{0:N0}", sale.other));
    _itemList->SetSellInfo(_sellInfo, _isSellMode);
}

void PopupItem::AskToSell() {
    if (_sellInfo.empty()) return InstanceMsg::AddMsg(nothingChosen);
    PopupManager::Instance().Show<PopupItemInfoSellConfirm>()->InitPopup(*this);
}

void PopupItem::SellSpareStones() {
    _sellInfo = Global::Instance().GetCharacterMaxSellList();
    UpdateSellInfo();
    if (_sellInfo.empty()) return InstanceMsg::AddMsg(noSpareStones);
    auto confirm = PopupManager::Instance().Show<PopupItemInfoSellConfirm>();
    confirm->InitPopup(*this);
    confirm->ChangeMsg(sellSpareStones);
}

// The items stay selected until the response arrives, and must not be sold a second time in the meantime.
void PopupItem::ConfirmSell() {
    auto& connector = WebConnector::Instance();
    if (_sellInfo.empty() || connector.IsReq<WWWSellItem>()) return;
    auto& request = connector.Add<WWWSellItem>();
    for (auto& group : _buffGroupList) request.GetReq()._activeBuffGroup.push_back(*group);
    for (auto [itemId, count] : _sellInfo) {
        request.GetReq()._itemIds.push_back(itemId);
        request.GetReq()._itemCounts.push_back(count);
    }
    request.Req();
}

void PopupItem::SuccessSell() {
    _sellInfo.clear();
    UpdateSellInfo();
}

// Outside sell mode, only the sale of spare stones selects items. Deselect them again, unless they are being sold now.
void PopupItem::EndConfirm() {
    if (!_isSellMode && !WebConnector::Instance().IsReq<WWWSellItem>()) SuccessSell();
}

void PopupItem::UpdateItem() {
    _itemList->UpdateList();
}

void PopupItem::UpdateEventBuff() {
    _buffGroupList = SellingHotTimes();
    ShowHotTime();
    UpdateSellInfo();
}

void PopupItem::PopupCloseCall() {
    Items().ClearNew();
}
