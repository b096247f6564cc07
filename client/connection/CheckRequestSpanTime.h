#pragma once

#include <map>
#include <string_view>

#include "base/time/DateTime.h"

// Rejects a request that follows too soon after one of the same class, because that is an accidental tap.
class CheckRequestSpanTime {
public:
    static bool Check(std::string_view classType);  // returns false if the request comes too soon
    static void CheckDicClear() { _dicCheck.clear(); }

private:
    static constexpr int _validMilliSeconds = 400;

    static inline std::map<std::string_view, DateTime> _dicCheck;  // when the last request was let through, by class
};
