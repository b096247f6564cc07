#pragma once

#include <set>

#include "client/player/belongings/CharInven.h"
#include "client/player/belongings/ItemInven.h"
#include "rules/ApCharge.h"

// Everything that the player owns. Changes of currencies, and of items that a mission watches, are counted for the
// missions as they come in.
class Inventory {
public:
    CharInven _char;
    ItemInven _item;
    Inven<ItemMoney> _itemMoney;

    void Init();
    // Which items the open missions watch; once the tables and the player are there.
    void LoadItemMissionList();

    // From an answer. Characters and items count only once the server's whole list has arrived.
    void Add(const std::vector<Shared<Character>>& characters);
    void Add(Shared<Character> character);
    void Add(const std::vector<Shared<Item>>& items);
    void Add(Shared<Item> item);
    void Add(const std::vector<Shared<ItemMoney>>& itemMoneys);
    void Add(Shared<ItemMoney> money);

    // What every price is checked against: both sorts of cash (2, 12) and of ruby (3, 13) together, recharged
    // currencies as they are now, and -1 for an item while the items have not arrived.
    int64_t GetCount(int itemId) const;

    static bool IsApType(int itemId);  // grows back
    static int64_t ApMax(int itemId);
    ApState GetAp(int itemId) const;  // full when the player never received any
    int64_t GetApCur(int itemId) const { return GetAp(itemId).ap; }
    TimeSpan GetApRemainTime(int itemId) const { return GetAp(itemId).apTimeSpan; }

private:
    void CountChange(const BaseObject& object) const;

    std::set<int> _missionItems;
};
