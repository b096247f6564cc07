#pragma once

#include <set>

#include "client/player/belongings/CharInven.h"
#include "client/player/belongings/ItemInven.h"
#include "rules/ApCharge.h"

// The player's characters, items and currencies. When a response brings a list of items or currencies, changes that
// missions count are reported to MissionProgress.
class Inventory {
public:
    CharInven _char;
    ItemInven _item;
    Inven<ItemMoney> _itemMoney;

    void Init();
    // Finds out which items the open missions watch. Call it once the tables and the player are loaded.
    void LoadItemMissionList();

    // Store what a response brings. Characters and items are ignored until the server's whole list has arrived.
    void Add(const std::vector<Shared<Character>>& characters);
    void Add(Shared<Character> character);
    void Add(const std::vector<Shared<Item>>& items);
    void Add(Shared<Item> item);
    void Add(const std::vector<Shared<ItemMoney>>& itemMoneys);
    void Add(Shared<ItemMoney> money);

    // The count that prices are checked against. The two kinds of cash (2, 12) and of ruby (3, 13) are added up, and
    // currencies that grow back are counted as of now. Returns -1 for an item while the items haven't arrived yet.
    int64_t GetCount(int itemId) const;

    static bool IsApType(int itemId);  // whether the currency grows back
    static int64_t ApMax(int itemId);
    ApState GetAp(int itemId) const;  // full if the player never received any
    int64_t GetApCur(int itemId) const { return GetAp(itemId).ap; }
    TimeSpan GetApRemainTime(int itemId) const { return GetAp(itemId).apTimeSpan; }

private:
    void CountChange(const BaseObject& object) const;

    std::set<int> _missionItems;
};
