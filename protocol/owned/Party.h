#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"

// One of the player's parties for battles.
struct Party {
    static constexpr int _useCharacterSlot = 8;  // the places that are filled automatically
    static constexpr int _maxCharacterSlot = 10;
    static constexpr int _maxPartySlot = 8;

    int _userId = 0;
    int _slot = 0;
    std::vector<int64_t> _charIdxList;  // by place; 0 where it is empty

    FIELDS(_userId, _slot, _charIdxList)
};
