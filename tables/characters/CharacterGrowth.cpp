#include "tables/characters/CharacterGrowth.h"

#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"

int DesignCharacterUpgradeData::GetNeedLevel() const {
    auto previous = TableManager::Get<DesignCharacterUpgrade>().GetData(_type, _grade - 1);
    return previous ? previous->_maxLevel : 0;
}

int DesignCharacterUpgrade::GetMax(int type) const {
    auto& grades = GetTypeList(type);
    return grades.empty() ? 1 : static_cast<int>(grades.size());
}

int DesignCharacterUpgrade::FindGrade(int type, int level) const {
    for (auto& row : GetTypeList(type))
        if (row->_maxLevel >= level) return row->_grade;
    return 1;
}

int DesignCharacterUpgrade::FindMaxLevel(int type) const {
    for (size_t grade = TableManager::Get<DesignCharacterGrade>()._data.size(); grade > 0; --grade)
        if (auto row = GetData(type, static_cast<int>(grade))) return row->_maxLevel;
    return 1;
}

void DesignCharacterEnchant::CalcRow(Data& row) {
    if (row._needItemValue.size() < row._needItemType.size())
        throw std::invalid_argument("needItemValue is shorter than needItemType");
    for (size_t slot = 0; slot < row._needItemType.size(); ++slot)
        row._needItemList.push_back({row._needItemType[slot], row._needItemValue[slot]});
    LevelTable::CalcRow(row);
}

MAKE_TABLE(DesignCharacterEnchant)
MAKE_TABLE(DesignCharacterLevel)
MAKE_TABLE(DesignCharacterUpgrade)
