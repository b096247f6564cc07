#include "client/characters/lists/CollectionRequests.h"

#include "client/characters/lists/PopupBookCharacter.h"
#include "client/characters/lists/PopupCollection.h"
#include "client/characters/lists/PopupCollectionFunctionRewardGet.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/PopupMailGet.h"
#include "client/mail/PopupMailGetAll.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/player/belongings/CollectionManager.h"
#include "rules/Book.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCollection.h"

template class RequestOf<WWWGetBookCharacter, GetBookCharacterReq, GetBookCharacterAck>;
template class RequestOf<WWWRewardBookCharacter, RewardBookCharacterReq, RewardBookCharacterAck>;
template class RequestOf<WWWGetCollection, GetCollectionReq, GetCollectionAck>;
template class RequestOf<WWWRewardCollection, RewardCollectionReq, RewardCollectionAck>;

void WWWGetBookCharacter::Ack() {
    Global::Instance()._gameData.SetBookCharacter(GetAck()._list, true);
}

void WWWRewardBookCharacter::Ack() {
    auto& ack = GetAck();
    Global::Instance()._gameData.SetBookCharacter(ack._characterId, false);
    AddToInventory(ack._items, ack._itemMoneys);
    auto& popups = PopupManager::Instance();
    if (auto book = popups.GetPopupScript<PopupBookCharacter>()) book->UpdateAllGet();

    std::vector<ItemReward> rewards;
    for (int characterId : ack._characterId) rewards.push_back(Book::RewardOf(characterId));
    if (rewards.empty()) return;
    if (GetReq()._isAllGet)
        popups.Show<PopupMailGetAll>()->InitPopup(rewards);
    else
        popups.Show<PopupMailGet>()->InitPopup(rewards.front());
}

void WWWGetCollection::Ack() {
    CollectionManager::Instance().SetList(GetAck()._collectionList);
}

void WWWRewardCollection::Ack() {
    auto& ack = GetAck();
    AddToInventory(ack._items, ack._itemMoneys);
    auto row = TableManager::Get<DesignCollection>().GetData(ack._collectionId);
    if (!row) return;  // the response may only carry a message
    CollectionManager::Instance().SetList(row->_id);
    auto& popups = PopupManager::Instance();
    if (auto list = popups.GetPopupScript<PopupCollection>()) list->UpdateList();

    if (!row->_contentsFunctionData.empty())
        popups.Show<PopupCollectionFunctionRewardGet>()->InitPopup(row->_id, ack._rewards);
    else if (!ack._rewards.empty())
        popups.Show<PopupMailGetAll>()->InitPopup(ack._rewards);
}
