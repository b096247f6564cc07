#pragma once

#include <string_view>

// Tells two crash reporters, the engine's own and an external service, who was playing. This stand-in only notes the
// calls.
class CrashReports {
public:
    static void SetUserMetadata(std::string_view key, std::string_view value);  // for the engine's reporter

    static void SetUserId(std::string_view userId);
    static void SetCustomKey(std::string_view key, std::string_view value);
};
