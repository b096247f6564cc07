#include "client/characters/lists/PopupBookCharacter.h"

#include "base/time/GameClock.h"
#include "client/characters/lists/BookCharacterList.h"
#include "client/characters/lists/CollectionRequests.h"
#include "client/characters/lists/PopupBookCharacterDetail.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"

void PopupBookCharacter::InitPopup() {
    _bookCharacterList =
        BookCharacterList::Add(Object().Child("PositionList"), {this, &PopupBookCharacter::SelectItem});
    UpdateAllGet();
}

void PopupBookCharacter::UpdateAllGet() {
    auto& global = Global::Instance();
    const DateTime now = Util::GetCurrentTime();
    _allGetList.clear();
    for (auto row : TableManager::Get<DesignCharacter>()._data) {
        if (!row->IsInBook(now)) continue;
        if (global._inventory._char.FindCharacter(row->_id) && !global._gameData.IsBookCharacter(row->_id))
            _allGetList.push_back(row->_id);
    }
    Fill::Show(Object(), "AllGet", !_allGetList.empty());
    Fill::Show(Object(), "Hint", _allGetList.empty());
}

void PopupBookCharacter::UpdateCharacter() {
    _bookCharacterList->UpdateViewList();
}

void PopupBookCharacter::SelectItem(UIButton*, Shared<Character> character) {
    PopupManager::Instance().Show<PopupBookCharacterDetail>()->InitPopup(character->_designId);
}

void PopupBookCharacter::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "AllGet") return ClaimAll(button);
}

void PopupBookCharacter::ClaimAll(UIButton& button) {
    if (_allGetList.empty()) return;
    auto& request = WebConnector::Instance().Add<WWWRewardBookCharacter>();
    request.GetReq()._isAllGet = true;
    request.GetReq()._characterId = _allGetList;
    request.Req(button);
}
