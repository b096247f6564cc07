#pragma once

#include <string_view>

// Collects crashes by itself. The game only says who was playing.
class CrashReports {
public:
    static void SetUserId(std::string_view userId);
    static void SetUserPermission(std::string_view permission);
};
