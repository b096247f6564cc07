#pragma once

#include <string_view>

// Two collectors of crashes, the engine's own and a service. Both work by themselves: the game only says who played.
class CrashReports {
public:
    static void SetUserMetadata(std::string_view key, std::string_view value);  // the engine's

    static void SetUserId(std::string_view userId);
    static void SetCustomKey(std::string_view key, std::string_view value);
};
