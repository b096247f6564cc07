#pragma once

#include "tables/reading/LevelTable.h"

struct DesignStoneLevelData {
    int _id = 0;
    int _stoneId = 0;
    int _level = 0;         // from 1 without gaps
    int _upgradeValue = 0;  // the next level costs the present gain this many times
    int _getValue = 0;
    int _maxValue = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _level, _upgradeValue, _getValue, _maxValue);
        f("stoneID", self._stoneId);
    }
};

// What a stone brings and how much of it fits, at each level that a battle raises it to.
class DesignStoneLevel : public LevelTable<DesignStoneLevelData, &DesignStoneLevelData::_stoneId> {
protected:
    void CalcRepeatedLevel(Data& row) override { ThrowRepeated(row._level); }
};

struct DesignStoneData {
    int _id = 0;
    int _name = 0;
    SpriteData _sprite;
    SpriteData _upgradeSprite;  // of the button that raises it in a battle

    Row<DesignStoneLevelData> GetLevel(int level) const;
    Row<DesignStoneLevelData> GetMaxLevel() const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f.Sprite("upgradeButtonFolder", "upgradeButtonAtlas", "upgradeButtonImage", self._upgradeSprite);
    }
};

// What battles are paid with. Each stage uses one kind.
class DesignStone : public Table<DesignStoneData> {};
