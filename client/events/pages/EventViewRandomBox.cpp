#include "client/events/pages/EventViewRandomBox.h"

#include "client/cards/ItemCard.h"
#include "client/cards/PriceTag.h"
#include "client/cards/currency/AutoCurrency.h"
#include "client/events/EventRequests.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Faces.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/controls/UIButton.h"
#include "engine/widgets/UIGrid.h"

namespace {

enum Text { soldOut = 46075, onlyOnce = 68022, onceADay, onceAWeek, onceAMonth, noLimit };

constexpr int anyItem = 1;  // an ItemCard needs an item before it can show a box

Text LimitOf(const EventRandomBoxData& box) {
    using enum EventRandomBoxData::LIMITED_TYPE;
    switch (box._limitedType) {
        case Dailiy: return onceADay;
        case Weekly: return onceAWeek;
        case Monthly: return onceAMonth;
        case Unlimited: return noLimit;
        default: return onlyOnce;
    }
}

}  // namespace

void EventViewRandomBox::InitView(int id, EventTab& tab) {
    EventPage::InitView(id, tab);
    NextSelect();
}

void EventViewRandomBox::NextSelect() {
    auto* first = FreshData();
    if (!first) return;
    auto* box = _eventList->GetEventRandomBox(_selectRandomBox);
    if (!box || _eventList->IsSoldOut(*box)) box = _eventList->FirstOnSale();
    SelectRandomBox((box ? box : first)->_idx);
}

void EventViewRandomBox::SelectRandomBox(int boxId) {
    _selectRandomBox = boxId;
    UpdateView();
}

void EventViewRandomBox::Draw() {
    DrawBoxes();
    auto* box = _eventList->GetEventRandomBox(_selectRandomBox);
    if (!box) return;
    Fill::Text(Object(), "Label_Limit", LimitOf(*box));
    UpdateTimeLabel::Add(Fill::Show(Object(), "Label_ResetTime", _eventList->IsSoldOut(*box)),
                         box->OnSaleFrom(_eventList->_userData), UpdateTimeLabel::eType::Reset);
    DrawPrices(*box);
    DrawContents(*box);
}

void EventViewRandomBox::DrawBoxes() {
    SceneObject& grid = Object().Child("Boxes/Grid_ItemCard_Top_8");
    for (auto& box : _eventList->_dataList) {
        auto* shown = grid.Find(std::to_string(box._idx));
        ItemCard& card = shown ? shown->Need<ItemCard>() : *ItemCard::Add(grid, anyItem);
        card.SetRandomBox(box._idx, box.Picture());
        card.HighSelect(box._idx == _selectRandomBox);
        card.Choice(box._idx == _selectRandomBox);
        card.SoldOut(_eventList->IsSoldOut(box));
        SceneDirector::BuildButtonMessage(card.Object(),
                                          {this, [this, id = box._idx](UIButton&) { SelectRandomBox(id); }});
    }
    grid.Need<UIGrid>().Reposition();
}

void EventViewRandomBox::DrawPrices(const Box& box) {
    SceneObject &buttons = Object().Child("Grid_Button"), &counters = Object().Child("MoneyPosition");
    for (int place = 0; place < static_cast<int>(counters.ChildCount()); ++place) {
        const bool isPrice = place < std::ssize(box._needItemTypeList);
        SceneObject& button = Fill::Show(buttons, std::to_string(place), isPrice);
        counters.ChildAt(place).SetActive(isPrice);
        if (!isPrice) continue;
        const auto& price = box._needItemTypeList[place];
        counters.ChildAt(place).Need<AutoCurrency>().SetCurrency(price._itemId);
        Faces::ShowAsDisabled(button.Need<UIButton>(), false);
        ShowPrice(button, price._itemId, price._itemCount);
        Faces::ShowAsDisabled(button.Need<UIButton>(), _eventList->IsSoldOut(box));
        SceneDirector::BuildButtonMessage(button, {this, [this, place](UIButton& pressed) { Buy(place, pressed); }});
    }
    buttons.Need<UIGrid>().Reposition();
    counters.Need<UIGrid>().Reposition();
}

void EventViewRandomBox::DrawContents(const Box& box) {
    SceneObject& grid = Object().Child("Contents/Grid_ItemCard_Bottom_20");
    grid.DestroyChildren();
    for (auto& thing : box._itemTypeList) ItemCard::Add(grid, ItemReward{thing._itemId, thing._itemCount});
    grid.Need<UIGrid>().Reposition();
}

void EventViewRandomBox::Buy(int place, UIButton& button) {
    auto* box = FreshData() ? _eventList->GetEventRandomBox(_selectRandomBox) : nullptr;
    if (!box || place >= std::ssize(box->_needItemTypeList)) return;
    const auto& price = box->_needItemTypeList[place];
    if (Global::Instance()._inventory.GetCount(price._itemId) < price._itemCount)
        return AutoCurrency::ShowMoveShop(price._itemId);
    if (_eventList->IsSoldOut(*box)) return InstanceMsg::AddMsg(soldOut);
    Send<WWWEventRandomBoxReward>(button, [&](auto& request) {
        request._boxId = box->_idx;
        request._buyTypeIdx = place;
    });
}
