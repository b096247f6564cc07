#pragma once

#include "base/time/DateTime.h"
#include "tables/reading/ItemReward.h"

struct DesignCharacterData;

namespace Book {

// Monsters never are, and a hero not before his date.
bool IsListed(const DesignCharacterData& character, DateTime now);

// For entering a character in the book: cash by its fame.
ItemReward RewardOf(int characterId);

}  // namespace Book
