#include "client/gacha/offers/GatchaListItem.h"

#include "client/cards/ItemCard.h"
#include "client/core/Percentage.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/GachaView.h"
#include "client/player/Global.h"
#include "engine/objects/SceneObject.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

void GatchaListItem::Init(Shared<GachaGroup> data, SelectDelegate callback) {
    _data = std::move(data);
    _callback = std::move(callback);
    SceneObject& entry = Object();
    entry.SetName(std::to_string(_data->_idx));
    Fill::Sprite(entry, "Img", _data->banner);
    GachaView::ShowText(entry, "Name", _data->NameId());
    Fill::Show(entry, "Free", GachaManager::Instance().IsFreeGacha(_data->_idx));
    GachaView::ShowTimeLeft(entry.Child("Time"), *_data);
    UpdateEvent();
    UpdateTicket();
    SceneDirector::BuildButtonMessage(entry, {this, [this](UIButton&) { _callback(*this); }});
}

void GatchaListItem::UpdateEvent() {
    SceneObject& sale = Fill::Show(Object(), "Sale", _data->IsGachaType(GachaGroup::eSale));
    Fill::Text(sale, "PercentLabel", Percentage(_data->_salePercent));

    const auto rewards = _data->GetEventItemRewardList(static_cast<int>(_data->MinPulls()));
    SceneObject& place = Fill::Show(Object(), "ItemCardPosition", !rewards.empty());
    if (!rewards.empty()) ItemCard::Add(place, rewards.front());
}

void GatchaListItem::UpdateTicket() {
    const auto ticket = TableManager::Get<DesignItem>().GetData(_data->_itemId);
    const bool isHeld = ticket && Global::Instance()._inventory.GetCount(ticket->_id) >= _data->_itemCount;
    SceneObject& mark = Fill::Show(Object(), "Ticket", isHeld);
    if (isHeld) Fill::Sprite(mark, "Icon", ticket->_ticket);
}

void GatchaListItem::SetNoSelect(bool noSelect) {
    Fill::Show(Object(), "NoSelect", noSelect);
    Fill::Show(Object(), "Select", !noSelect);
}
