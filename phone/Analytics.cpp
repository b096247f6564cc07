#include "phone/Analytics.h"

#include <fmt/format.h>

#include "phone/PhoneCalls.h"

void Analytics::SetCollectionEnabled(bool isEnabled) {
    PhoneCalls::Note(isEnabled ? "analytics on" : "analytics off");
}

void Analytics::Log(std::string_view event, const EventParameters& parameters) {
    PhoneCalls::Note(fmt::format("event {}{}", event, Describe(parameters)));
}

void Analytics::LogBusiness(const EventParameters& purchase) {
    PhoneCalls::Note("business event" + Describe(purchase));
}

void Analytics::SetUserId(std::string_view) {
    PhoneCalls::Note("analytics know the user");
}

void Analytics::SetUserProperty(std::string_view name, std::string_view value) {
    PhoneCalls::Note(fmt::format("user has {}={}", name, value));
}

void Analytics::MeasureConversion(std::string_view) {
    PhoneCalls::Note("analytics measure a conversion");
}
