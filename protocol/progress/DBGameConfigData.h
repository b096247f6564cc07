#pragma once

#include <string>
#include <vector>

#include "base/Fields.h"
#include "base/time/DateTime.h"

enum class DBGameConfigType { NONE, KEY_VALUE, SERVER_CONFIG, CHEAT_PERMISSION, SIZE };

// A setting that counts while it is active and the game clock stands within its time, both ends included.
struct DBGameConfigData {
    bool _isActive = false;
    DateTime _startTime, _endTime;
    DBGameConfigType _type{};
    std::string _key, _rawValue;

    FIELDS(_isActive, _startTime, _endTime, _type, _key, _rawValue)

    std::string _strValue() const;  // empty while it does not count
    int _value() const;             // 0 for an empty one; throws when it is no whole number
};
