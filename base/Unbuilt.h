#pragma once

#include <string>
#include <string_view>

#include "base/Log.h"

// Stands where a call into a room belongs that does not offer it yet, and says so in the log.
inline void Unbuilt(std::string_view what) {
    Log::Normal("Not built yet: " + std::string(what));
}
