#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "protocol/owned/CharacterMagic.h"

// The boards of the player's characters. A change reaches the stats of the character at once.
class CharacterMagicManager {
public:
    void SetMagicList(const std::vector<CharacterMagic>& list);
    // What was drawn for a character. A place that is locked stays so.
    void SetMagic(int characterId, const std::vector<AssignedCharacterMagic>& assigned);
    void SetLockMagic(int characterId, int positionNo, bool isLock);

    const std::vector<CharacterMagic>& GetMagicList(int characterId) const;  // the places last changed come last
    std::vector<int> GetMagicIdList(int characterId) const;
    const CharacterMagic* GetMagicData(int characterId, int positionNo) const;
    int GetLockCount(int characterId) const;

private:
    void SetMagic(const CharacterMagic& magic);

    OrderedMap<int, std::vector<CharacterMagic>> _dicMagicData;  // by the id of the character's row
};
