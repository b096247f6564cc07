#pragma once

#include <string_view>
#include <utility>
#include <vector>

// Where the game reports what players do. Here nobody counts it.
class Analytics {
public:
    using Parameters = std::vector<std::pair<std::string_view, std::string_view>>;

    static void Log(std::string_view event, const Parameters& parameters = {});
    static void SetUserId(std::string_view userId);
    static void SetUserProperty(std::string_view name, std::string_view value);
};
