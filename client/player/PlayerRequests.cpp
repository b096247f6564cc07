#include "client/player/PlayerRequests.h"

#include "client/characters/party/PopupPartySetting.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/MissionProgress.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"
#include "client/stages/entry/PopupStageInfo.h"
#include "client/stages/maps/MakeStage.h"
#include "tables/common/DesignCriteria.h"

template class RequestOf<WWWGetItemMoneys, GetItemMoneysReq, GetItemMoneysAck>;
template class RequestOf<WWWGetItems, GetItemsReq, GetItemsAck>;
template class RequestOf<WWWGetCharacters, GetCharactersReq, GetCharactersAck>;
template class RequestOf<WWWGetStage, GetStageReq, GetStageAck>;
template class RequestOf<WWWGetParty, GetPartyReq, GetPartyAck>;
template class RequestOf<WWWSetParty, SetPartyReq, SetPartyAck>;

void WWWGetItemMoneys::Ack() {
    auto& inventory = Global::Instance()._inventory;
    inventory._itemMoney.SetLoaded();
    for (auto& money : GetAck()._list) inventory.Add(money);
}

void WWWGetItems::Ack() {
    auto& inventory = Global::Instance()._inventory;
    if (inventory._item.IsLoaded()) return;
    inventory._item.SetLoaded();
    inventory.Add(GetAck()._items);
}

void WWWGetCharacters::Ack() {
    auto& global = Global::Instance();
    if (global._inventory._char.IsLoaded()) return;
    global._inventory._char.SetLoaded();
    // A content update may have removed a hero's row.
    std::erase_if(GetAck()._chars, [](auto& hero) { return hero && !hero->GetDesignCharacter(); });
    global._inventory.Add(GetAck()._chars);
    global.UpdateCharacterEnchantContentsFunction();
}

void WWWGetStage::Ack() {
    StageManager::Instance().SetStageList(GetAck()._list, true);
    StageManager::Instance().SetWorldList(GetAck()._listWorld, true);
}

void WWWGetParty::Ack() {
    PartyManager::Instance().SetParty(GetAck()._partyList);
}

void WWWSetParty::Ack() {
    if (GetAck()._partyList.empty()) return;  // the response only carries a message
    PartyManager::Instance().SetParty(GetAck()._partyList);
    PopupManager::Instance().Close<PopupPartySetting>();
    MainScene::InvokeUpdateInventory();
    if (auto* scene = MainScene::Current(); scene && scene->GetMakeStage()) scene->GetMakeStage()->UpdateRunSpine();
    MissionProgress::Get().AddMissionProgress(DesignCriteriaData::Change_Party_Count, 1);
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupStageInfo>()) popup->UpdateUI();
}
