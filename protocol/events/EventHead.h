#pragma once

#include <string>

#include "base/EnumNames.h"
#include "base/Fields.h"
#include "base/time/DateTime.h"

// What every kind of event says of itself. Its rows and the player's progress travel beside it, under its index.
struct EventHead {
    NESTED_ENUM(eventType, none, banner, login, teamLevel, access, accessKeep, randomBox, accessKeep2 = 10, loginRepeat,
                size, mission = 99);
    enum class buttonType { normal, special, size };  // of the main menu; the "location" of a mission

    int _eventIdx = 0;  // 0 or less: never listed
    bool _isActive = false;
    DateTime _eventStartTime, _eventEndTime;  // both included
    eventType _eventType{};
    buttonType _buttonType{};
    std::string _prefabName;  // of its page; empty for the usual one of its kind
    int _orderNumber = 0;     // the highest comes first
    int _tabName = 0;
    int _name = 0;
    std::string _imgUrl;  // a picture in place of the page's own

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

// How far the player is in an event.
struct EventUserData {
    int _eventIdx = 0;  // 0: the server has said nothing of it

    FIELDS(_eventIdx)
};
