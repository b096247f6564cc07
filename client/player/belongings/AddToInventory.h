#pragma once

#include <vector>

#include "base/Shared.h"

struct Character;
struct Item;
struct ItemMoney;

// Stores the items and currencies that a response has changed, and updates the bars and the open windows.
void AddToInventory(const std::vector<Shared<Item>>& items, const std::vector<Shared<ItemMoney>>& moneys);
// Adds heroes who have just joined, marked as new. Unlike AddToInventory, doesn't update the windows.
void StoreNewCharacters(const std::vector<Shared<Character>>& characters);
