#include "client/mail/MailRequests.h"

#include "base/time/GameClock.h"
#include "client/account/PopupNameInput.h"
#include "client/characters/CharacterRequests.h"
#include "client/characters/PopupCharacterSkin.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/results/PopupCharacterGatchaResult.h"
#include "client/mail/StorageManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/scenes/MainScene.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignSkin.h"
#include "tables/shop/DesignItem.h"

template class RequestOf<WWWGetStorage, GetStorageReq, GetStorageAck>;
template class RequestOf<WWWRecvStorage, RecvStorageReq, RecvStorageAck>;
template class RequestOf<WWWGetLastStorage, GetLastStorageReq, GetLastStorageAck>;

namespace {

StorageInven& Box(Storage::eType type) {
    return StorageManager::Instance().GetStorage(type);
}

Ref<PopupNameInput> NamePopup() {
    return PopupManager::Instance().GetPopupScript<PopupNameInput>();
}

}  // namespace

void WWWGetStorage::Req(Storage::eType type) {
    GetReq()._type = type;
    Req();
}

bool WWWGetStorage::GetAckState(AckParam& ack) {
    // If the response only carries a message, the window opens with the mails that are already stored.
    _hasList = ack._result == STATE_SUCCESS || !static_cast<GetStorageAck&>(ack)._listData.empty();
    return WWWData::GetAckState(ack);
}

void WWWGetStorage::Ack() {
    if (_hasList) Box(GetReq()._type).SetList(GetAck()._listData);
}

void WWWRecvStorage::Req(Storage::eType type) {
    GetReq()._type = type;
    Req();
}

bool WWWRecvStorage::GetAckState(AckParam& ack) {
    if (ack._result < STATE_USERNAME_EXIST || ack._result > STATE_USERNAME_IMPOSSIBLE) return WWWData::GetAckState(ack);
    const STATE refusal = std::exchange(ack._result, STATE_SUCCESS);
    if (auto popup = NamePopup()) popup->ChangeFailed(refusal);
    return false;
}

void WWWRecvStorage::Ack() {
    auto& ack = GetAck();
    Box(GetReq()._type).Remove(GetReq()._listData);
    auto& inventory = Global::Instance()._inventory;
    inventory.Add(ack._items);
    inventory.Add(ack._itemMoneys);
    StoreNewCharacters(ack._chars);
    AddSkin();
    MainScene::InvokeUpdateInventory();
    if (auto popup = NamePopup(); popup && GetReq()._userName) popup->ChangeSuccessMail();
    ShowCharacters();
}

void WWWRecvStorage::AddSkin() {
    auto& mails = GetReq()._listData;
    auto item = mails.size() == 1 ? TableManager::Get<DesignItem>().GetData(mails[0]._itemId) : nullptr;
    if (!item || item->_useFunctionType != DesignItemData::UseFunctionType::Skin) return;
    auto skin = TableManager::Get<DesignSkin>().GetData(item->_useFunctionValue);
    if (!skin) return;
    Global::Instance()._skinManager.AddSkin(skin->_id);
    auto wardrobe = PopupManager::Instance().GetPopupScript<PopupCharacterSkin>();
    auto wearer = wardrobe ? wardrobe->GetSelectedCharacter() : nullptr;
    if (wearer && skin->IsEquipValidation(wearer->_designId)) WWWChangeSkin::Add(*wearer, skin->_id).Req();
}

void WWWRecvStorage::ShowCharacters() {
    auto& characters = GetAck()._chars;
    if (characters.empty()) return;
    MissionProgressManager::Instance().CheckCharacterMission();
    PopupManager::Instance().Show<PopupCharacterGatchaResult>()->InitPopup({characters.front()});
    Global::Instance().UpdateCharacterEnchantContentsFunction();
}

void WWWGetLastStorage::AddReq() {
    WebConnector::Instance().Add<WWWGetLastStorage>().Req();
}

void WWWGetLastStorage::Ack() {
    _lastGetTime = Util::GetCurrentTime();
    Box(Storage::eType::NormalStorage).SetLastIndex(GetAck()._normalStorageLastIdx);
    Box(Storage::eType::AuctionStorage).SetLastIndex(GetAck()._auctionStorageLastIdx);
    MainScene::InvokeUpdateNew();
}
