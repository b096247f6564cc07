#pragma once

#include "tables/reading/StepTable.h"

// One step of an achievement: something to count, and the reward for reaching it.
struct DesignAchievementData {
    enum class CategoryType { Day = 1, Repetition, StepUp, New7Day };  // the tabs

    int _id = 0;
    int _order = 0;
    CriteriaData _criteriaData;
    int _rewardItemType = 0;
    int64_t _rewardItemValue = 0;
    int _stepGroup = 0, _step = 0;
    CategoryType _category{};
    int _repetition = 0;  // not 0: rewarded for each time that the goal fits into what was counted
    int _replay = 0;      // above 0: starts anew each day
    int _day = 0;         // of the seven-day event, from which it is open
    int _completeRewardItemType = 0;
    int64_t _completeRewardItemValue = 0;  // for all of that day
    int _openClearStage = 0;               // from which on it is shown; it counts from the start

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _order, _rewardItemType, _rewardItemValue, _stepGroup, _step, _category, _repetition, _replay,
                    _day, _completeRewardItemType, _completeRewardItemValue, _openClearStage);
        f.Criteria("criteriaType", "criteriaCondition", "criteriaValue", self._criteriaData);
    }

    ItemReward GetReward(int64_t times = 1) const { return {_rewardItemType, times * _rewardItemValue}; }

    // Whether something that was counted under these conditions belongs to this step. 0 fits all.
    bool CheckCondition(int condition1 = 0, int condition2 = 0) const;
};

class DesignAchievement : public StepTable<DesignAchievementData> {
public:
    // Days from the midnight before the seven-day event to its end.
    static constexpr int NEW_7D_MISSION_PERIOD = 11;

    std::vector<Row<Data>> GetMissionListFromCriteria(int criteriaType) const;
    // The step groups of a tab.
    const std::vector<int>& GetCategoryGroupList(Data::CategoryType category) const;
    std::vector<Row<Data>> GetDaliyList() const;

    // Of the seven-day event.
    const std::vector<Row<Data>>& GetDayAchievementGroup(int day) const { return Find(_dicDayAchievemtData, day); }
    // The first row of that day, where the reward for the whole day stands, if there is one; without a day, the first
    // row that has such a reward.
    Row<Data> GetDayCompleteReward(std::optional<int> day = {}) const;

protected:
    void CalcRow(Data& row) override;
    void CalcRepeatedRow(Data& row) override;

private:
    std::unordered_map<int, std::vector<int>> _dicCategoryData;
    std::unordered_map<int, std::vector<Row<Data>>> _dicDayAchievemtData;
};
