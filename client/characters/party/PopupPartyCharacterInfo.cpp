#include "client/characters/party/PopupPartyCharacterInfo.h"

#include "client/cards/CompCharacterInfo.h"
#include "client/characters/CharacterHead.h"
#include "client/characters/party/PopupPartySetting.h"
#include "client/frame/windows/PopupManager.h"
#include "protocol/owned/Character.h"

void PopupPartyCharacterInfo::InitPopup(Shared<Character> character) {
    _character = std::move(character);
    ShowCharacterHead(Object(), *_character);
    auto& info = Object().Child("Info").Need<CompCharacterInfo>();
    info.Init();
    info.UpdateInfo(_character);
}

void PopupPartyCharacterInfo::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Party") return ChoosePlace();
}

void PopupPartyCharacterInfo::ChoosePlace() {
    auto& popups = PopupManager::Instance();
    popups.Close(Object());
    if (auto party = popups.GetPopupScript<PopupPartySetting>()) party->PartyChangeMode(_character->_idx);
}
