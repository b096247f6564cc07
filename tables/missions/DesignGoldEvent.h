#pragma once

#include "tables/reading/TableBase.h"

// An event page where the player can pay, a limited number of times a day, for gold that is normally earned while away.
struct DesignGoldEventData {
    enum class Location { Event, SpecialEvent };

    int _id = 0;
    Location _location{};
    int _order = 0;
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    int _name = 0;
    int _buttonName = 0;             // text on the tab
    int _rewardTime = 0;             // the reward is the gold that the player earns in this many minutes away
    std::vector<int> _needItemType;  // price of each of a day's rewards, in order
    std::vector<int> _needItemValue;
    std::vector<int> _bonusValue;  // factors for the gold in percent, ascending
    std::vector<int> _bonusSeed;

    COLUMNS(_id, _location, _order, _startDate, _endDate, _name, _buttonName, _rewardTime, _needItemType,
            _needItemValue, _bonusValue, _bonusSeed)

    bool IsActive(DateTime curTime) const { return _startDate <= curTime && curTime <= _endDate; }
    int GetBonusValue() const;  // picks one of the bonus values at random
    int GetMaxDailyRewardCount() const {
        return static_cast<int>(std::min(_needItemType.size(), _needItemValue.size()));
    }
};

class DesignGoldEvent : public Table<DesignGoldEventData> {
public:
    std::vector<Row<Data>> GetActiveDataList() const;
};
