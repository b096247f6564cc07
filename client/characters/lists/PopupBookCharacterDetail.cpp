#include "client/characters/lists/PopupBookCharacterDetail.h"

#include "client/cards/CompCharacterInfo.h"
#include "client/characters/CharacterHead.h"
#include "client/characters/lists/CollectionRequests.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"

void PopupBookCharacterDetail::InitPopup(int characterId) {
    auto row = TableManager::Get<DesignCharacter>().GetData(characterId);
    _maxGrade = TableManager::Get<DesignCharacterUpgrade>().GetMax(row->_upgradeType);
    _maxLevel = TableManager::Get<DesignCharacterUpgrade>().FindMaxLevel(row->_upgradeType);
    _maxEnchant = TableManager::Get<DesignCharacterEnchant>().GetMax(row->_enchantType);
    _character = row->GetCharacter();
    _character->_idx = characterId;
    _character->_count = 1;

    _info = Object().Child("Info").Need<CompCharacterInfo>();
    _info->Init();
    Fill::Show(Object(), "Limited_Label", row->_eventOnly == 1);
    Fill::Show(Object(), "Limited_Label2", row->_eventOnly == 2);
    SetMaxLevel(true);
    SetMaxUpgrade(true);
    UpdateState();
    RequestReward();
}

void PopupBookCharacterDetail::RequestReward() const {
    auto& global = Global::Instance();
    const int characterId = _character->_designId;
    if (global._gameData.IsBookCharacter(characterId) || !global._inventory._char.FindCharacter(characterId)) return;
    auto& request = WebConnector::Instance().Add<WWWRewardBookCharacter>();
    request.GetReq()._characterId = {characterId};
    request.Req();
}

void PopupBookCharacterDetail::SetMaxLevel(bool isMax) {
    _character->_level = isMax ? _maxLevel : 1;
    _character->_grade = isMax ? _maxGrade : 1;
}

void PopupBookCharacterDetail::SetMaxUpgrade(bool isMax) {
    _character->_enchantLevel = isMax ? _maxEnchant : 0;
    _character->_equip.assign(DesignCharacterEnchant::_equipSlot, isMax);
}

void PopupBookCharacterDetail::UpdateState() {
    SceneObject& window = Object();
    _character->ResetContentsFunctionList();
    Fill::Face(window.Child("Btn/MaxLevel"), _character->_level == _maxLevel);
    Fill::Face(window.Child("Btn/MaxUpgrade"), _character->_enchantLevel == _maxEnchant);
    ShowCharacterHead(window, *_character);
    _info->UpdateInfo(_character);
}

void PopupBookCharacterDetail::Message(UIButton& button) {
    const std::string& parent = button.Object().Parent()->Name();
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (parent == "MaxLevel") SetMaxLevel(_character->_level != _maxLevel);
    if (parent == "MaxUpgrade") SetMaxUpgrade(_character->_enchantLevel != _maxEnchant);
    UpdateState();
}
