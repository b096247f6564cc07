#include "client/items/ItemRequests.h"

#include "client/connection/RequestRecords.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/results/PopupCharacterGatchaResult.h"
#include "client/items/PopupItem.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"

template class RequestOf<WWWSellItem, SellItemReq, SellItemAck>;
template class RequestOf<WWWUseItem, UseItemReq, UseItemAck>;

namespace {

enum Text { sold = 46005 };

}  // namespace

void WWWSellItem::Ack() {
    auto& ack = GetAck();
    AddToInventory(ack._items, ack._itemMoneys);
    AddToInventory(ack._addItems, ack._addItemMoneys);
    if (ack._items.empty()) return;  // the response may only carry a message
    InstanceMsg::AddMsg(sold);
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupItem>()) popup->SuccessSell();
    SoundManager::Instance().PlaySE(Sound::SE___SE_ItemSell);
}

void WWWUseItem::Ack() {
    auto& ack = GetAck();
    AddToInventory(ack._items, ack._itemMoneys);
    StoreNewCharacters(ack._chars);
    if (ack._chars.empty()) return;
    auto& missions = MissionProgressManager::Instance();
    missions.CountReceivedCharacters(ack._chars);
    missions.CheckCharacterMission();
    PopupManager::Instance().Show<PopupCharacterGatchaResult>()->InitPopup(ack._chars);
}
