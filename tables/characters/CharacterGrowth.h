#pragma once

#include "tables/reading/LevelTable.h"

// How characters grow: by levels within a grade, by grades, and by enchanting. A row of DesignCharacterData names a
// type for each.

struct DesignCharacterLevelData {
    int _id = 0;
    int _type = 0;
    int _level = 0;
    int _grade = 0;
    int _plusStat = 0;                   // points of growth that the character has at this level
    OrderedMap<int, int64_t> _needItem;  // to reach it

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
    int _maxLevel = 0;                   // of a character of this grade
    int _plusStat = 0;                   // points of growth that the grade adds
    OrderedMap<int, int64_t> _needItem;  // to reach it

    // That the character must have for this grade; 0 for the first.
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
    // How many grades a type has, the first one whose characters reach a level, and the top level of all. Each is 1
    // when there is no answer.
    int GetMax(int type) const;
    int FindGrade(int type, int level) const;
    int FindMaxLevel(int type) const;
};

// One step of enchanting. Its lists run over the six slots: each takes so many of an item and grants a modifier.
struct DesignCharacterEnchantData {
    enum class ContentsFunctionTarget { My, All };  // the character itself or all of the player's

    int _id = 0;
    int _type = 0;
    int _enchantLevel = 0;            // that the step leads to
    std::vector<int> _needItemType;   // of the slots that it needs
    std::vector<int> _needItemType2;  // pays for what is lacking of the first; may be empty
    std::vector<int> _needItemValue;
    std::vector<int> _needItemContentsFunctionType;
    std::vector<int> _needItemContentsFunctionCondition;
    std::vector<float> _needItemContentsFunctionValue;
    std::vector<int> _needItemContentsFunctionTarget;

    // Granted once all slots are filled
    int _contentsFunctionType = 0;
    int _contentsFunctionCondition = 0;
    float _contentsFunctionValue = 0;
    int _contentsFunctionTarget = 0;

    std::vector<ItemReward> _needItemList;  // of each slot that the step needs

    COLUMNS(_id, _type, _enchantLevel, _needItemType, _needItemType2, _needItemValue, _needItemContentsFunctionType,
            _needItemContentsFunctionCondition, _needItemContentsFunctionValue, _needItemContentsFunctionTarget,
            _contentsFunctionType, _contentsFunctionCondition, _contentsFunctionValue, _contentsFunctionTarget)
};

class DesignCharacterEnchant : public LevelTable<DesignCharacterEnchantData, &DesignCharacterEnchantData::_type,
                                                 &DesignCharacterEnchantData::_enchantLevel> {
public:
    static constexpr int _equipSlot = 6;

    // How many steps a type has.
    int GetMax(int type) const { return static_cast<int>(GetTypeList(type).size()); }

protected:
    void CalcRow(Data& row) override;
};
