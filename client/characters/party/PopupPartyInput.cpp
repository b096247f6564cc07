#include "client/characters/party/PopupPartyInput.h"

#include "client/characters/party/PopupPartySetting.h"
#include "client/frame/windows/PopupManager.h"

void PopupPartyInput::Message(UIButton&) {
    auto& popups = PopupManager::Instance();
    if (auto party = popups.GetPopupScript<PopupPartySetting>()) return party->PartyChangeMode(0);
    popups.Close(Object());
}
