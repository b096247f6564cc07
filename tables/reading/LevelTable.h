#pragma once

#include "tables/reading/TableBase.h"

// A table whose rows can also be looked up by a type and a level. If a pair occurs twice, the first row is used.
template <class RowData, auto Type, auto Level = &RowData::_level>
class LevelTable : public Table<RowData> {
public:
    using TypeId = std::remove_cvref_t<decltype(std::declval<RowData>().*Type)>;
    using Levels = RowMap<int, RowData>;

    std::unordered_map<TypeId, Levels> _levelData;

    using Table<RowData>::GetData;
    // Returns null if there is no such row.
    Row<RowData> GetData(TypeId type, int level) const { return GetTypeList(type).Find(level); }
    // Returns the row of the highest level. Levels must start at 1 and have no gaps.
    Row<RowData> GetDataMax(TypeId type) const { return GetData(type, static_cast<int>(GetTypeList(type).size())); }
    // Returns an empty list if the type has no rows.
    const Levels& GetTypeList(TypeId type) const { return this->Find(_levelData, type); }

protected:
    void CalcRow(RowData& row) override {
        if (!_levelData[row.*Type].Add(row.*Level, row)) CalcRepeatedLevel(row);
    }
    // Called for a row whose type and level already exist.
    virtual void CalcRepeatedLevel(RowData&) {}
};
