#include "client/characters/CharacterRequests.h"

#include "client/characters/PopupCharacterDetail.h"
#include "client/characters/PopupCharacterSkin.h"
#include "client/characters/enchant/PopupCharacterEnchant.h"
#include "client/characters/growth/PopupFxCharacterGradeUp.h"
#include "client/characters/lists/PopupCollection.h"
#include "client/characters/potential/PopupPotential.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/player/progress/MissionProgress.h"
#include "client/scenes/MainScene.h"
#include "client/stages/maps/MakeStage.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/common/DesignCriteria.h"

template class RequestOf<WWWCharacterData, CharacterDataReq, CharacterDataAck>;
template class RequestOf<WWWUpLevelCharacter, UpLevelCharacterReq, UpLevelCharacterAck>;
template class RequestOf<WWWUpGradeCharacter, UpGradeCharacterReq, UpGradeCharacterAck>;
template class RequestOf<WWWUpEnchantCharacter, UpEnchantCharacterReq, UpEnchantCharacterAck>;
template class RequestOf<WWWEquipItemCharacter, EquipItemCharacterReq, EquipItemCharacterAck>;
template class RequestOf<WWWGetSkinList, GetSkinListReq, GetSkinListAck>;
template class RequestOf<WWWChangeSkin, ChangeSkinReq, ChangeSkinAck>;
template class RequestOf<WWWLevelUpSkin, LevelUpSkinReq, LevelUpSkinAck>;
template class RequestOf<WWWGetCharacterMagic, GetCharacterMagicReq, GetCharacterMagicAck>;
template class RequestOf<WWWAssignCharacterMagic, AssignCharacterMagicReq, AssignCharacterMagicAck>;
template class RequestOf<WWWLockUnlockCharacterMagic, LockUnlockCharacterMagicReq, LockUnlockCharacterMagicAck>;

namespace {

using Criteria = DesignCriteriaData;
using Characters = std::vector<Shared<Character>>;

template <class Popup>
Ref<Popup> Open() {
    return PopupManager::Instance().GetPopupScript<Popup>();
}

// Stores the characters and returns the one that was raised, or null if the response only carries a message. Raising a
// character doesn't change whether it is marked as new.
Shared<Character> StoreRaised(const RaiseCharacterReq& request, const Characters& characters) {
    Inventory& inventory = Global::Instance()._inventory;
    inventory.Add(characters);
    MainScene::InvokeUpdateInventory();
    if (auto held = inventory._char.Get(request._char->_idx)) held->_isNew = request._char->_isNew;
    return characters.empty() ? nullptr : characters.front();
}

Shared<Character> StoreRaised(const RaiseCharacterReq& request, const RaiseCharacterAck& answer) {
    AddToInventory(answer._items, answer._itemMoneys);
    return StoreRaised(request, answer._chars);
}

// Counts for the missions that a character has been raised to `step`, a level, grade or enchantment level. The criteria
// for this kind of step have consecutive types, starting with firstOfStep: for any character, then by fame, attribute,
// type, nation and attack type.
void CountRaise(const Character& character, int anyRaise, int firstOfStep, int step) {
    MissionProgress& progress = MissionProgress::Get();
    progress.AddMissionProgress(anyRaise, 1);
    const DesignCharacterData& row = *character.GetDesignCharacter();
    int type = firstOfStep;
    for (int condition : {0, row._fame, row._attribute, row._type, row._nation, row._attackType})
        progress.AddMissionProgress(type++, 1, step, condition);
}

void CountTarget(const Characters& characters, int type, int step) {
    for (auto& character : characters) MissionProgress::Get().AddFixMissionProgress(type, step, character->_designId);
}

void UpdateRunner() {
    if (auto* scene = MainScene::Current(); scene && scene->GetMakeStage()) scene->GetMakeStage()->UpdateRunSpine();
}

}  // namespace

void WWWUpLevelCharacter::Ack() {
    auto raised = StoreRaised(GetReq(), GetAck());
    if (!raised) return;
    if (auto detail = Open<PopupCharacterDetail>()) detail->ShowLevelUp();
    CountRaise(*raised, Criteria::Character_LevelUp, Criteria::Character_LevelUp_Count_1, raised->_level);
    CountTarget(GetAck()._chars, Criteria::Character_LevelUp_Target, raised->_level);
}

void WWWUpGradeCharacter::Ack() {
    auto raised = StoreRaised(GetReq(), GetAck());
    if (!raised) return;
    PopupManager::Instance().Show<PopupFxCharacterGradeUp>()->InitPopup(*raised);
    if (auto list = Open<PopupCollection>()) list->UpdateCardInfo(raised->_designId);
    CountRaise(*raised, Criteria::Character_GradeUp, Criteria::Character_GradeUp_Count, raised->_grade);
}

void WWWUpEnchantCharacter::Ack() {
    auto raised = StoreRaised(GetReq(), GetAck()._chars);
    Global::Instance().UpdateCharacterEnchantContentsFunction();
    if (!raised) return;
    if (auto board = Open<PopupCharacterEnchant>()) board->OnEnchant();
    CountRaise(*raised, Criteria::Character_EnchantUp, Criteria::Character_EnchantUp_Count_1, raised->_enchantLevel);
    CountTarget(GetAck()._chars, Criteria::Character_Enchant_Target, raised->_enchantLevel);
}

void WWWEquipItemCharacter::Ack() {
    auto raised = StoreRaised(GetReq(), GetAck());
    Global::Instance().UpdateCharacterEnchantContentsFunction();
    if (auto board = Open<PopupCharacterEnchant>(); board && raised) board->OnEquip();
}

void WWWGetSkinList::Ack() {
    if (GetAck().skins) Global::Instance()._skinManager.SetSkin(*GetAck().skins);
}

WWWChangeSkin& WWWChangeSkin::Add(const Character& character, int skinId) {
    auto& request = WebConnector::Instance().Add<WWWChangeSkin>();
    request.GetReq()._charIdx = character._idx;
    request.GetReq()._skinId = skinId;
    return request;
}

void WWWChangeSkin::Ack() {
    const auto character = GetAck()._char;
    if (!character) return;
    Global::Instance()._inventory.Add(character);
    MainScene::InvokeUpdateInventory();
    UpdateRunner();
    if (auto wardrobe = Open<PopupCharacterSkin>(); wardrobe && character->_skinId > 0) wardrobe->ShowEquipFx();
}

void WWWLevelUpSkin::Ack() {
    const auto& answer = GetAck();
    if (answer.newLevel <= 0) return;
    AddToInventory(answer.remainingItems, answer.remainingItemMonies);
    Global::Instance()._skinManager.UpdateSkinLevel(GetReq().designSkinID, answer.newLevel);
    UpdateRunner();
    if (auto wardrobe = Open<PopupCharacterSkin>()) wardrobe->ShowEnchantFx();
}

void WWWGetCharacterMagic::Ack() {
    Global::Instance()._characterMagicManager.SetMagicList(GetAck().characterMagics);
}

void WWWAssignCharacterMagic::Ack() {
    const auto& answer = GetAck();
    AddToInventory(answer.remainingItems, answer.remainingItemMonies);
    Global::Instance()._characterMagicManager.SetMagic(GetReq().characterID, answer.assignedCharacterMagics);
    if (auto board = Open<PopupPotential>()) board->ChangePotential(GetReq().characterID);
}

void WWWLockUnlockCharacterMagic::Ack() {
    const auto& request = GetReq();
    if (request.positionNo == 0) return;
    Global::Instance()._characterMagicManager.SetLockMagic(request.characterID, request.positionNo, GetAck().isLocked);
    if (auto board = Open<PopupPotential>()) board->UpdatePotential(request.positionNo);
}
