#pragma once

#include <string>
#include <vector>

#include "protocol/events/EventHead.h"

// One event from the server's list, and whether the player has read it, which is stored on this device.
class EventList : public EventHead {
public:
    virtual ~EventList() = default;

    virtual bool IsActive() const;  // whether the event has a tab
    bool CheckNew() const { return IsActive() && (!GetRead() || HasNews()); }
    bool GetRead() const;  // whether the player has opened the event's page
    virtual void SetRead();

protected:
    virtual bool HasNews() const { return false; }  // whether the event counts as new even after being read
    std::string ReadKey() const;
};

// An event with the rows of its kind, and the player's progress in it.
template <class DataRecord, class UserRecord>
class EventOf : public EventList {
public:
    using Data = DataRecord;
    using UserData = UserRecord;

    const Data* GetEventData() const { return _dataList.empty() ? nullptr : &_dataList.front(); }

    std::vector<Data> _dataList;
    UserData _userData;
};
