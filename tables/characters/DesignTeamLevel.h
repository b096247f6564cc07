#pragma once

#include "tables/reading/TableBase.h"

struct DesignTeamLevelData {
    int _teamLevel = 0;    // counted from 1, without gaps
    int64_t _teamExp = 0;  // total experience at which the level ends
    std::vector<int> _rewardItemType;
    std::vector<int64_t> _rewardItemValue;

    Row<DesignTeamLevelData> PrevLevel() const;
    Row<DesignTeamLevelData> NextLevel() const;  // for the top level, returns the same row
    int64_t StartExp() const;                    // total experience at which the level begins
    int MaxLevel() const;
    bool IsMaxLevel() const { return _teamLevel == MaxLevel(); }
    int64_t GetReqExp(int64_t curExp) const { return curExp < _teamExp ? _teamExp - curExp : 0; }

    COLUMNS(_teamLevel, _teamExp, _rewardItemType, _rewardItemValue)
};

// The levels of an account.
class DesignTeamLevel : public Table<DesignTeamLevelData, &DesignTeamLevelData::_teamLevel> {
public:
    // Returns the level of an account with this total experience.
    Row<Data> GetLevel(int64_t exp) const;
    Row<Data> GetMaxLevel() const { return GetData(static_cast<int>(_dicData.size())); }
};
