#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "protocol/owned/Character.h"
#include "protocol/owned/Party.h"

// The player's parties, as the server last sent them. The user's record says which one is in use.
class PartyManager {
public:
    static PartyManager& Instance();

    void SetParty(const std::vector<Party>& parties);  // all of them
    void SetParty(const Party& party) { _partyList[party._slot] = party; }

    const Party* GetParty(int slot) const;
    int GetPartyPlayer(int slot) const;  // how many characters it has that the player owns
    int GetCurrentPartySlot() const;
    const Party* GetCurrentParty() const { return GetParty(GetCurrentPartySlot()); }
    // Copies, which a battle may change.
    std::vector<Shared<Character>> GetCurrentPartyBattleCharacter() const;

    // In the party in use, or in the one that the party window shows.
    bool IsPartyList(int64_t idx) const;

    // New characters take empty places of the party in use.
    void AutoParty(int64_t idx) { AutoParty(std::vector{idx}); }
    void AutoParty(const std::vector<int64_t>& idxs);

private:
    static std::vector<Shared<Character>> GetCharacters(const Party* party);  // those that the player owns

    OrderedMap<int, Party> _partyList;  // by slot
};
