#pragma once

#include "tables/reading/TableBase.h"

struct DesignMissionData;

// A task of a mission: a goal and the reward for reaching it.
struct DesignMissionListData {
    int _id = 0;
    int _missionId = 0;
    CriteriaData _criteriaData;
    int _rewardItemType = 0;
    int64_t _rewardItemValue = 0;
    int _complete = 0;           // 1: completed by claiming the rewards of all other tasks of the mission
    int _linkedMissionList = 0;  // id of the task whose progress this one shares; that task has its own id here
    int _repeat = 0;             // 1: keeps counting past the goal and can be rewarded again
    int _repeatLimit = 0;        // maximum number of rewards; 0 for no limit

    // Loaded, but not used by any rule
    int _appearSeed = 0;
    int _guildMissionScore = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _missionId, _rewardItemType, _rewardItemValue, _complete, _linkedMissionList, _repeat,
                    _repeatLimit, _appearSeed, _guildMissionScore);
        f.Criteria("criteriaType", "criteriaCondition", "criteriaValue", self._criteriaData);
    }

    Row<DesignMissionData> GetDesignMission() const;
    ItemReward GetReward() const { return {_rewardItemType, _rewardItemValue}; }

    // Returns whether something counted under these conditions contributes to this task.
    bool CheckCondition(int condition1 = 0, int condition2 = 0) const;

    bool IsLinkChild() const { return _linkedMissionList > 0 && _linkedMissionList != _id; }
    bool IsLinkRoot() const { return _linkedMissionList > 0 && _linkedMissionList == _id; }
};

class DesignMissionList : public Table<DesignMissionListData> {
public:
    const std::vector<Row<Data>>& GetMissionListWithMissionId(int missionId) const {
        return Find(_dicMissionData, missionId);
    }
    std::vector<Row<Data>> GetMissionListFromCriteria(int criteriaType) const;
    std::vector<Row<Data>> GetMissionListFromCriteria(int missionId, int criteriaType) const;

protected:
    void CalcRow(Data& row) override { _dicMissionData[row._missionId].push_back(&row); }
    void CalcRepeatedRow(Data& row) override;

private:
    std::unordered_map<int, std::vector<Row<Data>>> _dicMissionData;
};
