#pragma once

#include <vector>

#include "base/Shared.h"
#include "client/events/kinds/EventList.h"

// The events of the server's last list. They begin and end by the game's clock.
class EventManager {
public:
    using buttonType = EventList::buttonType;

    static EventManager& Instance();

    // Those that run now.
    std::vector<Shared<EventList>> GetEventList(buttonType button) const;  // in the order of their tabs
    Shared<EventList> GetEvent(int eventIdx) const;
    template <class Kind>
    Shared<Kind> GetEvent(int eventIdx) const {
        return std::dynamic_pointer_cast<Kind>(GetEvent(eventIdx));
    }

    bool CheckNew(buttonType button, int eventIdx = 0) const;  // of any event, without an index
    bool IsSpecialEventList() const;                           // there is more behind that button than banners

    bool IsListOfToday() const;

    void ClearEventList();  // for the list that has just come
    void RemoveEventList(int eventIdx);
    void RemoveEventTeamLevel();  // the races whose rewards are all taken

    // Each event takes the rows with its index, and the last of the records.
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

    // Also of an event that has ended meanwhile.
    template <class Kind>
    void ChangeUserData(int eventIdx, const typename Kind::UserData& userData) {
        if (auto* event = dynamic_cast<Kind*>(Find(eventIdx))) event->_userData = userData;
    }

private:
    EventList* Find(int eventIdx) const;

    std::vector<Shared<EventList>> _eventList;
    DateTime _listDay;
};
