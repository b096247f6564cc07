#pragma once

#include "tables/reading/LevelTable.h"

struct DesignStoneLevelData {
    int _id = 0;
    int _stoneId = 0;
    int _level = 0;         // counted from 1, without gaps
    int _upgradeValue = 0;  // price of the next level, as a multiple of the current income
    int _getValue = 0;
    int _maxValue = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _level, _upgradeValue, _getValue, _maxValue);
        f("stoneID", self._stoneId);
    }
};

// The income and the capacity of a stone at each level to which it can be upgraded during a battle.
class DesignStoneLevel : public LevelTable<DesignStoneLevelData, &DesignStoneLevelData::_stoneId> {
protected:
    void CalcRepeatedLevel(Data& row) override { ThrowRepeated(row._level); }
};

struct DesignStoneData {
    int _id = 0;
    int _name = 0;
    SpriteData _sprite;
    SpriteData _upgradeSprite;  // for the button that upgrades the stone during a battle

    Row<DesignStoneLevelData> GetLevel(int level) const;
    Row<DesignStoneLevelData> GetMaxLevel() const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f.Sprite("upgradeButtonFolder", "upgradeButtonAtlas", "upgradeButtonImage", self._upgradeSprite);
    }
};

// Stones are the currency within a battle. Each stage uses one kind.
class DesignStone : public Table<DesignStoneData> {};
