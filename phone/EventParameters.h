#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

// What a reported event says beside its name.
struct EventParameter {
    std::string name;
    std::variant<std::string, int64_t, double> value;
};
using EventParameters = std::vector<EventParameter>;

// For the note of calls: " level=4 user_id". What tells who the player is or what he paid with has its name only.
std::string Describe(const EventParameters& parameters);
