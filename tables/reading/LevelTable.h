#pragma once

#include "tables/reading/TableBase.h"

// A table whose rows are also found by two keys: a type and one of its levels. The first row of each pair counts.
template <class RowData, auto Type, auto Level = &RowData::_level>
class LevelTable : public Table<RowData> {
public:
    using TypeId = std::remove_cvref_t<decltype(std::declval<RowData>().*Type)>;
    using Levels = RowMap<int, RowData>;

    std::unordered_map<TypeId, Levels> _levelData;

    using Table<RowData>::GetData;
    // None when there is no such row.
    Row<RowData> GetData(TypeId type, int level) const { return GetTypeList(type).Find(level); }
    // The top level, where levels go from 1 on without gaps.
    Row<RowData> GetDataMax(TypeId type) const { return GetData(type, static_cast<int>(GetTypeList(type).size())); }
    // Empty when the type has no rows.
    const Levels& GetTypeList(TypeId type) const { return this->Find(_levelData, type); }

protected:
    void CalcRow(RowData& row) override {
        if (!_levelData[row.*Type].Add(row.*Level, row)) CalcRepeatedLevel(row);
    }
    // For a row whose type has that level already.
    virtual void CalcRepeatedLevel(RowData&) {}
};
