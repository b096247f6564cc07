#include "tables/characters/DesignCollection.h"

#include "tables/TableManager.h"

OrderedMap<int, int> DesignCollectionData::GetData() const {
    OrderedMap<int, int> grades;
    for (size_t i = 0; i < _characterId.size(); ++i) grades.try_emplace(_characterId[i], _needGrade[i]);
    return grades;
}

bool DesignCollection::CheckRow(Data& row) {
    if (row._characterId.size() != row._needGrade.size())
        throw std::invalid_argument("load failed characterId needGrade count");
    if (row._rewardItemId.size() != row._rewardItemValue.size())
        throw std::invalid_argument("load failed rewardItem rewardItemValue count");
    return true;
}

MAKE_TABLE(DesignCollection)
