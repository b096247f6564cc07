#pragma once

#include "tables/reading/LevelTable.h"

struct DesignTowerData {
    int _id = 0;
    int _type = 0;
    int _level = 0;  // counted from 1
    std::string _towerImage;
    TemplateData _spineEffect;
    int _needTeamLevel = 0;
    float _effectScale = 0;
    int64_t _hp = 0;
    int64_t _defence = 0;
    // Factors for the income and the capacity of the battle's stone
    float _stoneGetValue = 0;
    float _stoneMaxValue = 0;
    int _size = 0;
    float _scale = 0;
    int _targetOrder = 0;
    int _damagePositionX = 0;  // where hits from the left are shown; mirrored for hits from the right
    int _damagePositionY = 0;
    OrderedMap<int, int64_t> _needItem;

    Row<DesignTowerData> GetNextLevel() const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _type, _level, _towerImage, _needTeamLevel, _effectScale, _hp, _defence, _size, _scale,
                    _targetOrder, _damagePositionX, _damagePositionY, _stoneGetValue, _stoneMaxValue);
        f.Template("effectFolder", "effectData", self._spineEffect);
        f.Items("needItemType", "needItemValue", self._needItem, ExtraCounts::Refused);
    }
};

// The towers at both ends of a battlefield, by type and level.
class DesignTower : public LevelTable<DesignTowerData, &DesignTowerData::_type> {
public:
    Row<Data> GetDataNextLevel(int type, int level) const { return GetData(type, level + 1); }
};
