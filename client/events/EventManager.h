#pragma once

#include <vector>

#include "base/Shared.h"
#include "client/events/kinds/EventList.h"

// Holds the events from the server's latest list. They start and end by the game clock.
class EventManager {
public:
    using buttonType = EventList::buttonType;

    static EventManager& Instance();

    // GetEventList and GetEvent only return events that are running now.
    std::vector<Shared<EventList>> GetEventList(buttonType button) const;  // in the order of their tabs
    Shared<EventList> GetEvent(int eventIdx) const;
    template <class Kind>
    Shared<Kind> GetEvent(int eventIdx) const {
        return std::dynamic_pointer_cast<Kind>(GetEvent(eventIdx));
    }

    bool CheckNew(buttonType button, int eventIdx = 0) const;  // eventIdx 0 checks all events behind the button
    bool IsSpecialEventList() const;  // whether the special events have more to show than banners

    bool IsListOfToday() const;

    void ClearEventList();  // call before storing a new list; also records today as the day of the list
    void RemoveEventList(int eventIdx);
    void RemoveEventTeamLevel();  // removes the team level events whose rewards have all been claimed

    // Adds events of type Kind. Each event gets the rows with its index, and the last user record with its index, if
    // any.
    template <class Kind>
    void SetEventList(const std::vector<EventHead>& list, const std::vector<typename Kind::Data>& listData,
                      const std::vector<typename Kind::UserData>& listUserData = {}) {
        for (auto& head : list) {
            auto event = MakeShared<Kind>();
            static_cast<EventHead&>(*event) = head;
            for (auto& row : listData)
                if (row._eventIdx == head._eventIdx) event->_dataList.push_back(row);
            for (auto& userData : listUserData)
                if (userData._eventIdx == head._eventIdx) event->_userData = userData;
            _eventList.push_back(std::move(event));
        }
    }

    // Also works for an event that has ended in the meantime.
    template <class Kind>
    void ChangeUserData(int eventIdx, const typename Kind::UserData& userData) {
        if (auto* event = dynamic_cast<Kind*>(Find(eventIdx))) event->_userData = userData;
    }

private:
    EventList* Find(int eventIdx) const;

    std::vector<Shared<EventList>> _eventList;
    DateTime _listDay;
};
