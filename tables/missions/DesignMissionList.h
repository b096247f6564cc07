#pragma once

#include "tables/reading/TableBase.h"

struct DesignMissionData;

// A task of a mission: something to count, and the reward for reaching it.
struct DesignMissionListData {
    int _id = 0;
    int _missionId = 0;
    CriteriaData _criteriaData;
    int _rewardItemType = 0;
    int64_t _rewardItemValue = 0;
    int _complete = 0;           // 1: done by taking the rewards of all other tasks of the mission
    int _linkedMissionList = 0;  // the task whose progress it shares; its own id at the root of such a link
    int _repeat = 0;             // 1: counts on past its goal, to be rewarded again
    int _repeatLimit = 0;        // how often; 1 or less has no limit

    // No rule reads these.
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

    // Whether something that was counted under these conditions belongs to this task.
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
