#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "protocol/owned/CharacterMagic.h"

// The talents of the player's characters. A change takes effect on the character's stats at once.
class CharacterMagicManager {
public:
    void SetMagicList(const std::vector<CharacterMagic>& list);
    // Stores the talents that were drawn for a character. Locked slots stay locked.
    void SetMagic(int characterId, const std::vector<AssignedCharacterMagic>& assigned);
    void SetLockMagic(int characterId, int positionNo, bool isLock);

    const std::vector<CharacterMagic>& GetMagicList(int characterId) const;  // the last changed slot comes last
    std::vector<int> GetMagicIdList(int characterId) const;
    const CharacterMagic* GetMagicData(int characterId, int positionNo) const;
    int GetLockCount(int characterId) const;

private:
    void SetMagic(const CharacterMagic& magic);

    OrderedMap<int, std::vector<CharacterMagic>> _dicMagicData;  // by the id of the character's row
};
