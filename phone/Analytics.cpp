#include "phone/Analytics.h"

#include "phone/PhoneCalls.h"

void Analytics::Log(std::string_view event, const Parameters& parameters) {
    std::string call = fmt::format("event {}", event);
    for (auto& [name, value] : parameters) call += fmt::format(" {}={}", name, value);
    PhoneCalls::Note(call);
}

void Analytics::SetUserId(std::string_view) {
    PhoneCalls::Note("analytics know the user");
}

void Analytics::SetUserProperty(std::string_view name, std::string_view value) {
    PhoneCalls::Note(fmt::format("user has {}={}", name, value));
}
