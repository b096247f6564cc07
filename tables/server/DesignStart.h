#pragma once

#include "tables/reading/TableBase.h"

// What a new player begins with. The table has one row.
struct DesignStartData {
    int _id = 0;
    std::vector<int> _characterId;  // these characters form the first party
    int _towerType = 0;
    int _towerSkillType = 0;  // deployed from the start
    OrderedMap<int, int64_t> _items;
    std::vector<int> _mailItemType;  // items in the welcome mail
    std::vector<int64_t> _mailItemValue;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _characterId, _towerType, _towerSkillType);
        f.Items("itemType", "itemValue", self._items);
        f("rewardItemType", self._mailItemType);
        f("rewardItemValue", self._mailItemValue);
    }
};
class DesignStart : public Table<DesignStartData> {};
