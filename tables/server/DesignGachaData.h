#pragma once

#include "tables/reading/TableBase.h"

// A possible prize in a pool of the box office. The server sends it to the game as a GachaData.
struct DesignGachaEntry {
    enum eType : int16_t { normal = 1, piece, item };  // a character, sketches of a character, another item

    int _idx = 0;
    int _groupId = 0;        // id of the pool
    int _characterId = 0;    // id of the character or, depending on _type, of the item
    int _characterSeed = 0;  // weight of the entry in the pool
    eType _type = {};
    int _count = 0;
    int _effectGrade = 0;  // how spectacular the effect is that reveals an item
    bool _pickUp = false;
    // Bonus thresholds for which this can be the reward, and its weight for each.
    std::vector<int> _bonusRewardGivePoint, _bonusRewardSeed;

    COLUMNS(_idx, _groupId, _characterId, _characterSeed, _pickUp, _bonusRewardGivePoint, _bonusRewardSeed, _type,
            _count, _effectGrade)
};

class DesignGachaData : public Table<DesignGachaEntry, &DesignGachaEntry::_idx> {
public:
    std::vector<Row<Data>> GetPool(int groupId) const;

protected:
    bool CheckRow(Data& row) override;
};
