#pragma once

#include <string_view>

#include "phone/EventParameters.h"

// Where the game reports what players do. This stand-in only notes the calls.
class Analytics {
public:
    static void SetCollectionEnabled(bool isEnabled);
    static void Log(std::string_view event, const EventParameters& parameters = {});
    static void LogBusiness(const EventParameters& purchase);
    static void SetUserId(std::string_view userId);
    static void SetUserProperty(std::string_view name, std::string_view value);
    static void MeasureConversion(std::string_view hashedEmail);
};
