#include "client/characters/InstallCharacters.h"

#include "client/characters/lists/CharacterSort.h"
#include "client/characters/party/PopupPartySetting.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/PlayerHooks.h"
#include "engine/objects/Template.h"

namespace {

std::optional<bool> IsInEditedParty(int64_t idx) {
    auto window = PopupManager::HasInstance() ? PopupManager::Instance().GetPopupScript<PopupPartySetting>() : nullptr;
    return window ? std::optional(window->IsPartyList(idx)) : std::nullopt;
}

}  // namespace

void InstallCharacters() {
    ComponentTypes::Add<CharacterSort>();
    PlayerHooks::Get().isInEditedParty = IsInEditedParty;
}
