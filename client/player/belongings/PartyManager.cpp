#include "client/player/belongings/PartyManager.h"

#include <algorithm>
#include <span>

#include "base/Contains.h"
#include "base/FindValue.h"
#include "client/player/Global.h"
#include "client/player/PlayerHooks.h"

namespace {

bool FillEmptyPlace(Party& party, int64_t idx) {
    if (idx == 0 || Util::Contains(party._charIdxList, idx)) return false;

    const auto count = std::min<size_t>(party._charIdxList.size(), Party::_useCharacterSlot);
    const auto places = std::span(party._charIdxList).first(count);
    auto empty = std::ranges::find(places, 0);
    if (empty == places.end()) return false;
    *empty = idx;
    return true;
}

}  // namespace

PartyManager& PartyManager::Instance() {
    static PartyManager manager;
    return manager;
}

void PartyManager::SetParty(const std::vector<Party>& parties) {
    _partyList.clear();
    for (auto& party : parties) SetParty(party);
}

const Party* PartyManager::GetParty(int slot) const {
    return Util::FindValue(_partyList, slot);
}

int PartyManager::GetPartyPlayer(int slot) const {
    return static_cast<int>(GetCharacters(GetParty(slot)).size());
}

int PartyManager::GetCurrentPartySlot() const {
    return Global::Instance()._User._partySlot;
}

std::vector<Shared<Character>> PartyManager::GetCurrentPartyBattleCharacter() const {
    auto characters = GetCharacters(GetCurrentParty());
    for (auto& character : characters) character = character->Copy();
    return characters;
}

bool PartyManager::IsPartyList(int64_t idx) const {
    if (auto isInEdited = PlayerHooks::Get().isInEditedParty(idx)) return *isInEdited;
    auto* party = GetCurrentParty();
    return party && Util::Contains(party->_charIdxList, idx);
}

void PartyManager::AutoParty(const std::vector<int64_t>& idxs) {
    auto found = _partyList.find(GetCurrentPartySlot());
    if (found == _partyList.end()) return;

    Party& party = found->second;
    bool isChanged = false;
    for (int64_t idx : idxs) isChanged |= FillEmptyPlace(party, idx);
    if (isChanged) PlayerHooks::Get().setParty(party);
}

std::vector<Shared<Character>> PartyManager::GetCharacters(const Party* party) {
    std::vector<Shared<Character>> characters;
    if (!party) return characters;
    for (int64_t idx : party->_charIdxList)
        if (auto character = Global::Instance()._inventory._char.Get(idx)) characters.push_back(std::move(character));
    return characters;
}
