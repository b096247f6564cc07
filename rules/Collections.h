#pragma once

#include <algorithm>

#include "tables/characters/DesignCollection.h"

namespace Collections {

// Returns whether the player has all characters of a collection, each with the required grade. `findCharacter` returns
// the player's character with an id, or null.
bool CanComplete(const DesignCollectionData& row, auto findCharacter) {
    return std::ranges::all_of(row.GetData(), [&](auto& needed) {
        auto character = findCharacter(needed.first);
        return character && character->GetGrade() >= needed.second;
    });
}

}  // namespace Collections
