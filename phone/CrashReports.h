#pragma once

#include <string_view>

// Two crash reporters: the engine's own and an external service. Both work by themselves; the game only tells them who
// was playing.
class CrashReports {
public:
    static void SetUserMetadata(std::string_view key, std::string_view value);  // for the engine's reporter

    static void SetUserId(std::string_view userId);
    static void SetCustomKey(std::string_view key, std::string_view value);
};
