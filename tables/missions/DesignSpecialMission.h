#pragma once

#include "tables/PlayerCondition.h"
#include "tables/missions/PersonalTimeLimit.h"
#include "tables/reading/StepTable.h"

// A pass: a goal with a track of steps. Each step has a reward for everyone and another for players who have bought the
// premium pass.
struct DesignSpecialMissionData : PlayerCondition, PersonalTimeLimit {
    struct RewardData {
        int _criteriaValue = 0;  // count at which the step is reached
        ItemReward _normalReward;
        ItemReward _premiumReward;
    };

    int _id = 0;
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    int _order = 0;
    int _buttonName = 0;   // text on the tab
    int _description = 0;  // text of a step; {0} is its value
    SpriteData _sprite;
    int _criteriaType = 0;
    int _criteriaCondition = 0;
    std::vector<int> _criteriaValue;  // one per step, ascending; rewards are in the same order
    std::vector<int> _rewardItemType, _premiumRewardItemType;
    std::vector<int64_t> _rewardItemValue, _premiumRewardItemValue;
    int _stepGroup = 0, _step = 0;
    DateTime _sellStartDate = DateTime::MinValue, _sellEndDate = DateTime::MaxValue;  // sale period of the premium pass
    int _group = 0;
    int _groupName = 0;
    DateTime _rewardKeepEndDate = DateTime::MaxValue;  // if set, players with the premium keep the pass until then
    bool isHideBeforeComplete = false;                 // hidden until a pass of its group is complete
    bool isEventPopup = false;

    // Loaded, but not used by any rule
    int _saleTimeLimit = 0, _saleDayLimit = 0;
    bool _isConditionalEvent = false;

    std::vector<RewardData> _rewardData;  // the steps, built from the lists above

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _startDate, _endDate, _conditionType, _conditionValue, _timeLimit, _saleTimeLimit, _dayLimit,
                    _saleDayLimit, _forcedEnd, _order, _buttonName, _description, _criteriaType, _criteriaCondition,
                    _rewardItemType, _rewardItemValue, _premiumRewardItemType, _premiumRewardItemValue, _stepGroup,
                    _step, _sellStartDate, _sellEndDate, _group, _groupName, _rewardKeepEndDate, _isConditionalEvent);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f.WholeNumbers("criteriaValue", self._criteriaValue);
        f("isHideBeforeComplete", self.isHideBeforeComplete);
        f("isEventPopup", self.isEventPopup);
    }

    // All three return null if there is no such step.
    Row<RewardData> GetRewardDataByCriteriaValue(int64_t criteriaValue) const;  // the last step reached with this count
    Row<RewardData> FindRewardData(int criteriaValue) const;                    // the step with exactly this value
    Row<RewardData> GetRewardData(int index) const;                             // the step with this index

    // Returns whether the pass is open. `endDate` is the end of the player's own pass. If it is 1970, the dates in this
    // row apply, and a premium pass may stay open longer. `isPremium` is only used if the player has no such pass.
    bool IsOpen(DateTime now, bool isPremium = false, DateTime endDate = DateTime::UnixEpoch) const;

    // Returns whether the player has reached the step with this value.
    bool CheckCriteria(int criteriaValue, int criteriaCondition = 0) const;

    // Return whether the premium pass is sold only for a limited time, and whether it can be bought now. If `endDate`
    // is given, only this end counts.
    bool IsSellTime() const { return _sellStartDate != DateTime::MinValue || _sellEndDate != DateTime::MaxValue; }
    bool IsBuy(std::optional<DateTime> endDate = {}) const;
};

// The GetMissionList functions return passes sorted by `_order`. Without `isStepAll`, they return only first steps;
// `isSkipEventPass` leaves out those with isEventPopup.
class DesignSpecialMission : public StepTable<DesignSpecialMissionData> {
public:
    using RewardData = Data::RewardData;

    OrderedMap<int, std::vector<Row<Data>>> _dicGroupData;  // the passes of each group

    Row<Data> GetData(int id) const;  // logs a missing id
    const std::vector<Row<Data>>& GetGroup(int group) const { return Find(_dicGroupData, group); }
    int GetGroupName(int group) const;
    const std::vector<RewardData>& GetRewardDataList(int id) const;

    // Returns the first steps that are within their dates (inclusive) and those kept open by the player's premium.
    std::vector<Row<Data>> GetMissionListByDate(DateTime now) const;
    // Returns the passes that are open to the player, taking into account the player's own end dates and premium.
    std::vector<Row<Data>> GetMissionList(DateTime now, bool isStepAll, bool isSkipEventPass) const;
    // Return the open passes among `ids`, and those offered at login. `isPremiumDate` decides whether passes that the
    // player hasn't started count as premium.
    std::vector<Row<Data>> GetMissionListAtAnytime(const std::vector<int>& ids, DateTime now, bool isStepAll,
                                                   bool isPremiumDate, bool isSkipEventPass) const;
    std::vector<Row<Data>> GetMissionListAtLogin(DateTime now, bool isStepAll, bool isPremiumDate,
                                                 bool isSkipEventPass) const;

protected:
    void CalcRow(Data& row) override;
};
