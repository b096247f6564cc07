#pragma once

#include <string>
#include <vector>

#include "base/Fields.h"
#include "base/time/DateTime.h"

enum class DBGameConfigType { NONE, KEY_VALUE, SERVER_CONFIG, CHEAT_PERMISSION, SIZE };

// A setting that applies while it is active and the game clock is between its start and end times, inclusive.
struct DBGameConfigData {
    bool _isActive = false;
    DateTime _startTime, _endTime;
    DBGameConfigType _type{};
    std::string _key, _rawValue;

    FIELDS(_isActive, _startTime, _endTime, _type, _key, _rawValue)

    std::string _strValue() const;  // empty while the setting doesn't apply
    int _value() const;             // 0 if empty; throws if it isn't an integer
};
