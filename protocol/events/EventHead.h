#pragma once

#include <string>

#include "base/EnumNames.h"
#include "base/Fields.h"
#include "base/time/DateTime.h"

// The data that all types of events have in common. The rows of an event and the player's progress are sent separately
// and refer to it by _eventIdx.
struct EventHead {
    NESTED_ENUM(eventType, none, banner, login, teamLevel, access, accessKeep, randomBox, accessKeep2 = 10, loginRepeat,
                size, mission = 99);
    // The main menu button that leads to the event. Missions have the same numbers in DesignMissionData::_location.
    enum class buttonType { normal, special, size };

    int _eventIdx = 0;  // 0 or less: never listed
    bool _isActive = false;
    DateTime _eventStartTime, _eventEndTime;  // inclusive
    eventType _eventType{};
    buttonType _buttonType{};
    std::string _prefabName;  // template of its page; empty for the default of its type
    int _orderNumber = 0;     // events with higher numbers are shown first
    int _tabName = 0;
    int _name = 0;
    std::string _imgUrl;  // image that replaces the page's own

    FIELDS(_eventIdx, _isActive, _eventStartTime, _eventEndTime, _eventType, _buttonType, _prefabName, _orderNumber,
           _tabName, _name, _imgUrl)

    bool IsRunning(DateTime now) const { return _eventStartTime <= now && now <= _eventEndTime; }
};

// One row of an event.
struct EventListData {
    int _eventIdx = 0;
    int _idx = 0;

    FIELDS(_eventIdx, _idx)
};

// The player's progress in an event.
struct EventUserData {
    int _eventIdx = 0;  // 0: the server hasn't sent any progress

    FIELDS(_eventIdx)
};
