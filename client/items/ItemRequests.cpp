#include "client/items/ItemRequests.h"

#include "base/Unbuilt.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/PopupManager.h"
#include "client/items/PopupItem.h"
#include "client/player/Global.h"
#include "client/scenes/MainScene.h"

template class RequestOf<WWWSellItem, SellItemReq, SellItemAck>;
template class RequestOf<WWWUseItem, UseItemReq, UseItemAck>;

namespace {

enum Text { sold = 46005 };

}  // namespace

void WWWSellItem::Ack() {
    auto& ack = GetAck();
    auto& inventory = Global::Instance()._inventory;
    inventory.Add(ack._items);
    inventory.Add(ack._addItems);
    inventory.Add(ack._itemMoneys);
    inventory.Add(ack._addItemMoneys);
    MainScene::InvokeUpdateInventory();
    if (ack._items.empty()) return;  // a mild refusal comes here too
    InstanceMsg::AddMsg(sold);
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupItem>()) popup->SuccessSell();
    SoundManager::Instance().PlaySE(Sound::SE___SE_ItemSell);
}

void WWWUseItem::Ack() {
    auto& ack = GetAck();
    for (auto& character : ack._chars) character->_isNew = true;
    auto& inventory = Global::Instance()._inventory;
    inventory.Add(ack._items);
    inventory.Add(ack._itemMoneys);
    inventory.Add(ack._chars);
    MainScene::InvokeUpdateInventory();
    if (!ack._chars.empty()) Unbuilt("PopupCharacterGatchaResult::InitPopup(ack._chars), shown with Open");
}
