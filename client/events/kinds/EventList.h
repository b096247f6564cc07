#pragma once

#include <string>
#include <vector>

#include "protocol/events/EventHead.h"

// One event of the server's list, and what the device remembers of it.
class EventList : public EventHead {
public:
    virtual ~EventList() = default;

    virtual bool IsActive() const;  // it has a tab
    bool CheckNew() const { return IsActive() && (!GetRead() || HasNews()); }
    bool GetRead() const;  // this player has opened its page
    virtual void SetRead();

protected:
    virtual bool HasNews() const { return false; }  // what keeps its mark lit once it was read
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
