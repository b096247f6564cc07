#pragma once

#include "tables/reading/TableBase.h"

// One thing that a pool of the box office can give. The game gets it from the server, as a GachaData.
struct DesignGachaEntry {
    enum eType : int16_t { normal = 1, piece, item };  // a character, sketches of one, another item

    int _idx = 0;
    int _groupId = 0;        // the pool
    int _characterId = 0;    // or the item
    int _characterSeed = 0;  // its weight in the pool
    eType _type = {};
    int _count = 0;
    int _effectGrade = 0;  // how grandly an item is revealed
    bool _pickUp = false;
    std::vector<int> _bonusRewardGivePoint, _bonusRewardSeed;  // thresholds whose bonus it may be, and its weight there

    COLUMNS(_idx, _groupId, _characterId, _characterSeed, _pickUp, _bonusRewardGivePoint, _bonusRewardSeed, _type,
            _count, _effectGrade)
};

class DesignGachaData : public Table<DesignGachaEntry, &DesignGachaEntry::_idx> {
public:
    std::vector<Row<Data>> GetPool(int groupId) const;

protected:
    bool CheckRow(Data& row) override;
};
