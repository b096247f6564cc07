#pragma once

#include "tables/reading/StepTable.h"

// One step of an achievement: a goal and the reward for reaching it.
struct DesignAchievementData {
    // The tabs of the achievement window, and the seven-day event, which has none.
    enum class CategoryType { Day = 1, Repetition, StepUp, New7Day };

    int _id = 0;
    int _order = 0;
    CriteriaData _criteriaData;
    int _rewardItemType = 0;
    int64_t _rewardItemValue = 0;
    int _stepGroup = 0, _step = 0;
    CategoryType _category{};
    int _repetition = 0;  // not 0: the reward is multiplied by count / goal, rounded down
    int _replay = 0;      // above 0: resets every day
    int _day = 0;         // day of the seven-day event from which the step is open
    int _completeRewardItemType = 0;
    int64_t _completeRewardItemValue = 0;  // extra reward for completing all steps of the day
    int _openClearStage = 0;  // stage that must be cleared before the step is shown; progress counts from the start

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _order, _rewardItemType, _rewardItemValue, _stepGroup, _step, _category, _repetition, _replay,
                    _day, _completeRewardItemType, _completeRewardItemValue, _openClearStage);
        f.Criteria("criteriaType", "criteriaCondition", "criteriaValue", self._criteriaData);
    }

    ItemReward GetReward(int64_t times = 1) const { return {_rewardItemType, times * _rewardItemValue}; }

    // Returns whether something counted under these conditions contributes to this step. A condition of 0 matches all.
    bool CheckCondition(int condition1 = 0, int condition2 = 0) const;
};

class DesignAchievement : public StepTable<DesignAchievementData> {
public:
    // The seven-day event ends this many days after the midnight before its start.
    static constexpr int NEW_7D_MISSION_PERIOD = 11;

    std::vector<Row<Data>> GetMissionListFromCriteria(int criteriaType) const;
    // Returns the step groups of a tab.
    const std::vector<int>& GetCategoryGroupList(Data::CategoryType category) const;
    std::vector<Row<Data>> GetDaliyList() const;

    // Returns the achievements for one day of the seven-day event.
    const std::vector<Row<Data>>& GetDayAchievementGroup(int day) const { return Find(_dicDayAchievemtData, day); }
    // Returns the first row of a day of the seven-day event, which holds the reward for completing that day. Without a
    // day, returns the first row that has such a reward.
    Row<Data> GetDayCompleteReward(std::optional<int> day = {}) const;

protected:
    void CalcRow(Data& row) override;
    void CalcRepeatedRow(Data& row) override;

private:
    std::unordered_map<int, std::vector<int>> _dicCategoryData;
    std::unordered_map<int, std::vector<Row<Data>>> _dicDayAchievemtData;
};
