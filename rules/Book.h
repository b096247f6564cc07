#pragma once

#include "tables/reading/ItemReward.h"

namespace Book {

// For entering a character in the book: cash by its fame.
ItemReward RewardOf(int characterId);

}  // namespace Book
