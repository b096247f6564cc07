#pragma once

#include <vector>

#include "base/Shared.h"

struct Character;
struct Item;
struct ItemMoney;

// Takes what an answer has changed into the inventory, and has the bars and the open windows show it.
void StoreItems(const std::vector<Shared<Item>>& items, const std::vector<Shared<ItemMoney>>& moneys);
// Heroes who have just joined: they are marked as new. Whoever stores the rest of the answer has the windows show them.
void WelcomeCharacters(const std::vector<Shared<Character>>& characters);
