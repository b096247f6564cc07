#pragma once

#include <map>
#include <string_view>

#include "base/time/DateTime.h"

// Drops a request that follows one of its class too closely: the player's finger slipped.
class CheckRequestSpanTime {
public:
    static bool Check(std::string_view classType);  // false: not now
    static void CheckDicClear() { _dicCheck.clear(); }

private:
    static constexpr int _validMilliSeconds = 400;

    static inline std::map<std::string_view, DateTime> _dicCheck;  // when the last one went through
};
