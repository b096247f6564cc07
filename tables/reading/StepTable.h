#pragma once

#include "tables/reading/TableBase.h"

// A table whose rows can form chains: each row is a step of a group, and steps are numbered from 1.
template <class RowData>
class StepTable : public Table<RowData> {
public:
    const std::vector<Row<RowData>>& GetStepGroup(int stepGroup) const { return this->Find(_stepGroups, stepGroup); }

    Row<RowData> GetStep(int stepGroup, int step) const {
        for (auto& row : GetStepGroup(stepGroup))
            if (row->_step == step) return row;
        return nullptr;
    }

    // Return the step before or after the row with this id, or null if there is none.
    Row<RowData> GetPrevStep(int id) const { return GetStepBeside(id, -1); }
    Row<RowData> GetNextStep(int id) const { return GetStepBeside(id, 1); }

protected:
    void CalcRow(RowData& row) override {
        if (row._stepGroup > 0) _stepGroups[row._stepGroup].push_back(&row);
    }

    std::unordered_map<int, std::vector<Row<RowData>>> _stepGroups;

private:
    Row<RowData> GetStepBeside(int id, int distance) const {
        auto row = this->GetData(id);
        return row ? GetStep(row->_stepGroup, row->_step + distance) : nullptr;
    }
};
