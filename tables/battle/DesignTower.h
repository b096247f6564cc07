#pragma once

#include "tables/reading/LevelTable.h"

struct DesignTowerData {
    int _id = 0;
    int _type = 0;
    int _level = 0;  // from 1
    std::string _towerImage;
    TemplateData _spineEffect;
    int _needTeamLevel = 0;
    float _effectScale = 0;
    int64_t _hp = 0;
    int64_t _defence = 0;
    float _stoneGetValue = 0;  // factors on what a battle's stone brings and on how much of it fits
    float _stoneMaxValue = 0;
    int _size = 0;
    float _scale = 0;
    int _targetOrder = 0;
    int _damagePositionX = 0;  // where hits show; mirrored for the side of the attacker
    int _damagePositionY = 0;
    OrderedMap<int, int64_t> _needItem;

    Row<DesignTowerData> GetNextLevel() const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        f("type", self._type);
        f("level", self._level);
        f("towerImage", self._towerImage);
        f.Template("effectFolder", "effectData", self._spineEffect);
        f("needTeamLevel", self._needTeamLevel);
        f("effectScale", self._effectScale);
        f("hp", self._hp);
        f("defence", self._defence);
        f("size", self._size);
        f("scale", self._scale);
        f("targetOrder", self._targetOrder);
        f("damagePositionX", self._damagePositionX);
        f("damagePositionY", self._damagePositionY);
        f("stoneGetValue", self._stoneGetValue);
        f("stoneMaxValue", self._stoneMaxValue);
        f.Items("needItemType", "needItemValue", self._needItem, ExtraCounts::Refused);
    }
};

// The towers at both ends of a battlefield, by type and level.
class DesignTower : public LevelTable<DesignTowerData, &DesignTowerData::_type> {
public:
    Row<Data> GetDataNextLevel(int type, int level) const { return GetData(type, level + 1); }
};
