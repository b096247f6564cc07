#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

// A detail of a reported event.
struct EventParameter {
    std::string name;
    std::variant<std::string, int64_t, double> value;
};
using EventParameters = std::vector<EventParameter>;

// Formats parameters for PhoneCalls: " level=4 user_id". If a value would reveal who the player is or how they paid,
// only its name is included.
std::string Describe(const EventParameters& parameters);
