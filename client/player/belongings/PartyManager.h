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

    void SetParty(const std::vector<Party>& parties);  // replaces all parties
    void SetParty(const Party& party) { _partyList[party._slot] = party; }

    const Party* GetParty(int slot) const;
    int GetPartyPlayer(int slot) const;  // how many of the party's characters the player owns
    int GetCurrentPartySlot() const;
    const Party* GetCurrentParty() const { return GetParty(GetCurrentPartySlot()); }
    // Returns copies of the current party's characters, which a battle may change.
    std::vector<Shared<Character>> GetCurrentPartyBattleCharacter() const;

    // Whether the character is in the current party or, while the party window is open, in the party shown there.
    bool IsPartyList(int64_t idx) const;

    // Puts new characters into empty slots of the current party, and sends the party to the server.
    void AutoParty(int64_t idx) { AutoParty(std::vector{idx}); }
    void AutoParty(const std::vector<int64_t>& idxs);

private:
    static std::vector<Shared<Character>> GetCharacters(const Party* party);  // those that the player owns

    OrderedMap<int, Party> _partyList;  // by slot
};
