#pragma once

#include "tables/reading/LevelTable.h"

// How characters grow: by levels within a grade, by grades, and by enchanting. DesignCharacterData gives a character's
// type in each of these tables.

struct DesignCharacterLevelData {
    int _id = 0;
    int _type = 0;
    int _level = 0;
    int _grade = 0;
    int _plusStat = 0;                   // growth points of a character at this level
    OrderedMap<int, int64_t> _needItem;  // price for reaching this level

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _type, _level, _grade, _plusStat);
        f.Items("needItemType", "needItemValue", self._needItem);
    }
};

class DesignCharacterLevel : public Table<DesignCharacterLevelData> {
public:
    using Table::GetData;
    Row<Data> GetData(int type, int grade, int level) const { return Find(Find(_levelData, type), grade).Find(level); }

protected:
    void CalcRow(Data& row) override { _levelData[row._type][row._grade].Add(row._level, row); }

private:
    std::unordered_map<int, std::unordered_map<int, RowMap<int, Data>>> _levelData;
};

struct DesignCharacterUpgradeData {
    int _id = 0;
    int _type = 0;
    int _grade = 0;
    int _maxLevel = 0;                   // highest level of characters with this grade
    int _plusStat = 0;                   // growth points that the grade adds
    OrderedMap<int, int64_t> _needItem;  // price for reaching this grade

    // Returns the level that a character needs to reach this grade; 0 for the first grade.
    int GetNeedLevel() const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _type, _grade, _maxLevel, _plusStat);
        f.Items("needItemType", "needItemValue", self._needItem);
    }
};

class DesignCharacterUpgrade : public LevelTable<DesignCharacterUpgradeData, &DesignCharacterUpgradeData::_type,
                                                 &DesignCharacterUpgradeData::_grade> {
public:
    // All three return 1 if nothing is found.
    int GetMax(int type) const;                // number of grades
    int FindGrade(int type, int level) const;  // the first grade whose characters can reach the level
    int FindMaxLevel(int type) const;          // the highest level at the highest grade
};

// One step of enchanting. The lists have one entry for each of up to six slots: the items that fill the slot, and the
// modifier that it grants.
struct DesignCharacterEnchantData {
    enum class ContentsFunctionTarget { My, All };  // the character itself, or all characters of the player

    int _id = 0;
    int _type = 0;
    int _enchantLevel = 0;            // enchant level after this step
    std::vector<int> _needItemType;   // item for each slot
    std::vector<int> _needItemType2;  // substitute for each item if the player has too few; may be empty
    std::vector<int> _needItemValue;
    std::vector<int> _needItemContentsFunctionType;
    std::vector<int> _needItemContentsFunctionCondition;
    std::vector<float> _needItemContentsFunctionValue;
    std::vector<int> _needItemContentsFunctionTarget;

    // Modifier granted once all slots are filled
    int _contentsFunctionType = 0;
    int _contentsFunctionCondition = 0;
    float _contentsFunctionValue = 0;
    int _contentsFunctionTarget = 0;

    std::vector<ItemReward> _needItemList;  // item and amount for each slot

    COLUMNS(_id, _type, _enchantLevel, _needItemType, _needItemType2, _needItemValue, _needItemContentsFunctionType,
            _needItemContentsFunctionCondition, _needItemContentsFunctionValue, _needItemContentsFunctionTarget,
            _contentsFunctionType, _contentsFunctionCondition, _contentsFunctionValue, _contentsFunctionTarget)
};

class DesignCharacterEnchant : public LevelTable<DesignCharacterEnchantData, &DesignCharacterEnchantData::_type,
                                                 &DesignCharacterEnchantData::_enchantLevel> {
public:
    static constexpr int _equipSlot = 6;

    // Returns the number of steps of a type.
    int GetMax(int type) const { return static_cast<int>(GetTypeList(type).size()); }

protected:
    void CalcRow(Data& row) override;
};
