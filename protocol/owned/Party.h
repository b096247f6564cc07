#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"

// One of the player's parties for battles.
struct Party {
    static constexpr int _useCharacterSlot = 8;  // places that the game shows and fills automatically
    static constexpr int _maxCharacterSlot = 10;
    static constexpr int _maxPartySlot = 8;

    int _userId = 0;
    int _slot = 0;
    std::vector<int64_t> _charIdxList;  // _idx of the character at each place; 0 for an empty place

    FIELDS(_userId, _slot, _charIdxList)
};
