#pragma once

#include <algorithm>

#include "tables/characters/DesignCollection.h"

namespace Collections {

// Whether the player has all characters of a collection, each in the grade that it asks for. `findCharacter` gives the
// player's character of an id, or none.
bool IsPossible(const DesignCollectionData& row, auto findCharacter) {
    return std::ranges::all_of(row.GetData(), [&](auto& needed) {
        auto character = findCharacter(needed.first);
        return character && character->GetGrade() >= needed.second;
    });
}

}  // namespace Collections
