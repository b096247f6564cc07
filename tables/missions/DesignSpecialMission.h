#pragma once

#include "tables/PlayerCondition.h"
#include "tables/missions/OwnClock.h"
#include "tables/reading/StepTable.h"

// A pass: something to count, and a track of steps with a reward for everyone and one for who has bought the premium.
struct DesignSpecialMissionData : PlayerCondition, OwnClock {
    struct RewardData {
        int _criteriaValue = 0;  // at which the step is reached
        ItemReward _normalReward;
        ItemReward _premiumReward;
    };

    int _id = 0;
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    int _order = 0;
    int _buttonName = 0;   // on its tab
    int _description = 0;  // of a step, {0} is its value
    SpriteData _sprite;
    int _criteriaType = 0;
    int _criteriaCondition = 0;
    std::vector<int> _criteriaValue;  // one a step, ascending; the rewards stand in the same order
    std::vector<int> _rewardItemType, _premiumRewardItemType;
    std::vector<int64_t> _rewardItemValue, _premiumRewardItemValue;
    int _stepGroup = 0, _step = 0;
    DateTime _sellStartDate = DateTime::MinValue, _sellEndDate = DateTime::MaxValue;  // of the premium
    int _group = 0;
    int _groupName = 0;
    DateTime _rewardKeepEndDate = DateTime::MaxValue;  // if it is set, who has the premium keeps the pass until then
    bool isHideBeforeComplete = false;                 // until a pass of its group is complete
    bool isEventPopup = false;

    // No rule reads these.
    int _saleTimeLimit = 0, _saleDayLimit = 0;
    bool _isConditionalEvent = false;

    std::vector<RewardData> _rewardData;  // the track, made of the lists above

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

    // The last step that so much has reached, the step of exactly that value, and the step with that number from 0 on.
    Row<RewardData> GetRewardDataByCriteriaValue(int64_t criteriaValue) const;
    Row<RewardData> FindRewardData(int criteriaValue) const;
    Row<RewardData> GetRewardData(int index) const;

    // With an end after 1970 that end counts, else the row's dates. The player's own pass says whether he has the
    // premium; without one, isPremium does.
    bool IsOpen(DateTime now, bool isPremium = false, DateTime endDate = DateTime::UnixEpoch) const;

    // Whether the player has reached the step of that value.
    bool CheckCriteria(int criteriaValue, int criteriaCondition = 0) const;

    // Whether the premium has a time of sale, and whether it can be bought now: until a given end, if there is one.
    bool IsSellTime() const { return _sellStartDate != DateTime::MinValue || _sellEndDate != DateTime::MaxValue; }
    bool IsBuy(std::optional<DateTime> endDate = {}) const;
};

// All lists of missions are sorted by order. Steps after the first and passes of the event window can be left out.
class DesignSpecialMission : public StepTable<DesignSpecialMissionData> {
public:
    using RewardData = Data::RewardData;

    OrderedMap<int, std::vector<Row<Data>>> _dicGroupData;  // the passes of each group

    Row<Data> GetData(int id) const;  // a missing one is logged
    const std::vector<Row<Data>>& GetGroup(int group) const { return Find(_dicGroupData, group); }
    int GetGroupName(int group) const;
    const std::vector<RewardData>& GetRewardDataList(int id) const;

    // The first steps between their dates, last moment included, and those that the player's premium keeps open.
    std::vector<Row<Data>> GetMissionListByDate(DateTime now) const;
    // Open for the player, by his own passes.
    std::vector<Row<Data>> GetMissionList(DateTime now, bool isStepAll, bool isSkipEventPass) const;
    // Of those ids, and what a player who logs in is offered; isPremiumDate speaks for passes that he has not begun.
    std::vector<Row<Data>> GetMissionListAtAnytime(const std::vector<int>& ids, DateTime now, bool isStepAll,
                                                   bool isPremiumDate, bool isSkipEventPass) const;
    std::vector<Row<Data>> GetMissionListAtLogin(DateTime now, bool isStepAll, bool isPremiumDate,
                                                 bool isSkipEventPass) const;

protected:
    void CalcRow(Data& row) override;
};
