#pragma once

#include "tables/reading/ItemReward.h"

namespace Book {

// Returns the reward for a character's entry in the book: cash, depending on the character's fame.
ItemReward RewardOf(int characterId);

}  // namespace Book
