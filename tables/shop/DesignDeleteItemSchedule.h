#pragma once

#include "tables/reading/TableBase.h"

// A date on which event items are taken away from all players.
struct DesignDeleteItemScheduleData {
    int _id = 0;
    DateTime _date = DateTime::MaxValue;  // no deletion by default
    std::vector<int> _deleteItem;

    COLUMNS(_id, _date, _deleteItem)
};

class DesignDeleteItemSchedule : public Table<DesignDeleteItemScheduleData> {
public:
    // Returns the items that have become due since the last check. Only normal items in the id range for events can be
    // deleted.
    std::vector<int> GetDeleteItems(DateTime curTime, DateTime lastCheckTime) const;
    // Returns the time until the item's next deletion after the last check, negative if that date has passed, or
    // nullopt if the item isn't going to be deleted.
    std::optional<TimeSpan> GetRemainTime(int itemId, DateTime curTime, DateTime lastCheckTime) const;
};
