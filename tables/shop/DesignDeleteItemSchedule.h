#pragma once

#include "tables/reading/TableBase.h"

// A date at which event items are taken from all players.
struct DesignDeleteItemScheduleData {
    int _id = 0;
    DateTime _date = DateTime::MaxValue;  // never
    std::vector<int> _deleteItem;

    COLUMNS(_id, _date, _deleteItem)
};

class DesignDeleteItemSchedule : public Table<DesignDeleteItemScheduleData> {
public:
    // What is due since the last check; only ordinary items of the range that is set aside for events.
    std::vector<int> GetDeleteItems(DateTime curTime, DateTime lastCheckTime) const;
    // Until the item's next date after the last check, negative once it has passed; none when it stays.
    std::optional<TimeSpan> GetRemainTime(int itemId, DateTime curTime, DateTime lastCheckTime) const;
};
