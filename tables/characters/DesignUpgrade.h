#pragma once

#include "tables/reading/LevelTable.h"

struct DesignUpgradeData {
    enum class Type { Production = 1, Summons, Character, Max };

    int _id = 0;
    int _name = 0;
    SpriteData _sprite;
    SpriteData _miniSprite;
    Type _type{};
    int _order = 0;
    int _needTeamLevel = 0;
    int _contentsFunctionType = 0;
    int _contentsFunctionCondition = 0;
    float _contentsFunctionValue = 0;      // at level 1
    float _contentsFunctionPlusValue = 0;  // added for each further level
    int _levelupType = 0;                  // type of the DesignUpgradeLevel rows that define the prices

    int MaxLevel() const;
    float GetFunctionValue(int level) const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name, _type, _order, _needTeamLevel, _contentsFunctionType, _contentsFunctionCondition,
                    _contentsFunctionValue, _contentsFunctionPlusValue, _levelupType);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f.Sprite("miniFolder", "miniAtlas", "miniImage", self._miniSprite);
    }
};

// Permanent upgrades of an account. Each grants one modifier.
class DesignUpgrade : public Table<DesignUpgradeData> {
public:
    // Returns the rows in display order.
    std::vector<Row<Data>> GetSort() const;
};

struct DesignUpgradeLevelData {
    int _id = 0;
    int _levelupType = 0;
    int _level = 0;  // the level that these items buy; the first is 1
    OrderedMap<int, int64_t> _needItem;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _levelupType, _level);
        f.Items("needItemType", "needItemValue", self._needItem);
    }
};

class DesignUpgradeLevel : public LevelTable<DesignUpgradeLevelData, &DesignUpgradeLevelData::_levelupType> {
public:
    Row<Data> FindMaxLevel(int type) const { return GetDataMax(type); }
};
