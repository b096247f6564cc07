#pragma once

#include "tables/reading/TableBase.h"

// A page of the events where the player pays, some times a day, for the gold that comes in while he is away.
struct DesignGoldEventData {
    enum class Location { Event, SpecialEvent };

    int _id = 0;
    Location _location{};
    int _order = 0;
    DateTime _startDate = DateTime::MinValue, _endDate = DateTime::MaxValue;
    int _name = 0;
    int _buttonName = 0;             // on its tab
    int _rewardTime = 0;             // minutes of that gold
    std::vector<int> _needItemType;  // the cost of each reward of a day
    std::vector<int> _needItemValue;
    std::vector<int> _bonusValue;  // ascending
    std::vector<int> _bonusSeed;

    COLUMNS(_id, _location, _order, _startDate, _endDate, _name, _buttonName, _rewardTime, _needItemType,
            _needItemValue, _bonusValue, _bonusSeed)

    bool IsActive(DateTime curTime) const { return _startDate <= curTime && curTime <= _endDate; }
    int GetBonusValue() const;  // drawn
    int GetMaxDailyRewardCount() const {
        return static_cast<int>(std::min(_needItemType.size(), _needItemValue.size()));
    }
};

class DesignGoldEvent : public Table<DesignGoldEventData> {
public:
    std::vector<Row<Data>> GetActiveDataList() const;
};
