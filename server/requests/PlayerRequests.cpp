#include <set>
#include "base/Contains.h"
#include "protocol/requests/PlayerRecords.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"

namespace {

void GetItemMoneys(Visit& visit, const GetItemMoneysReq& request, GetItemMoneysAck& answer) {
    answer._list = visit.player.All<ItemMoney, Shared<ItemMoney>>();
    if (!request._itemIds.empty())
        std::erase_if(answer._list, [&](auto& money) { return !Util::Contains(request._itemIds, money->_designId); });
}

void GetItems(Visit& visit, const GetItemsReq&, GetItemsAck& answer) {
    answer._items = visit.player.All<Item, Shared<Item>>();
    std::erase_if(answer._items, [](auto& item) { return item->_count <= 0; });
}

void GetCharacters(Visit& visit, const GetCharactersReq&, GetCharactersAck& answer) {
    answer._chars = visit.player.All<Character, Shared<Character>>();
}

void GetStage(Visit& visit, const GetStageReq&, GetStageAck& answer) {
    answer._list = visit.player.All<Stage>();
    answer._listWorld = visit.player.All<World>();
}

void GetParty(Visit& visit, const GetPartyReq&, GetPartyAck& answer) {
    answer._partyList = visit.player.All<Party>();
}

bool IsSlot(int slot) {
    return slot >= 1 && slot <= Party::_maxPartySlot;
}

// Stores the player's parties. A place stays empty if its character isn't the player's, or already has a place.
void SetParty(Visit& visit, const SetPartyReq& request, SetPartyAck& answer) {
    RequireValid(IsSlot(request._curSlot));
    const auto characters = visit.player.All<Character>();
    for (Party party : request._partyList) {
        RequireValid(IsSlot(party._slot) && party._charIdxList.size() <= Party::_maxCharacterSlot);
        std::set<int64_t> free;
        for (auto& character : characters) free.insert(character._idx);
        for (int64_t& idx : party._charIdxList)
            if (free.erase(idx) == 0) idx = 0;
        if (party._charIdxList.size() < Party::_useCharacterSlot) party._charIdxList.resize(Party::_useCharacterSlot);
        party._userId = visit.userId;
        visit.player.Put(party._slot, party);
    }
    visit.player.SetPartySlot(request._curSlot);
    answer._partyList = visit.player.All<Party>();
}

}  // namespace

void AddPlayerRequests(GameServer& server) {
    server.Add(GetItemMoneys);
    server.Add(GetItems);
    server.Add(GetCharacters);
    server.Add(GetStage);
    server.Add(GetParty);
    server.Add(SetParty);
}
