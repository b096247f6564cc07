#pragma once

#include <string>

#include "base/OrderedMap.h"
#include "phone/EventParameters.h"

// An event for each reporter that finds its name filled in.
struct AnalyticsEvent {
    std::string firebaseEventName = {};
    std::string adjustEventName = {};  // a token
    OrderedMap<std::string, std::string> dicPrameters = {};

    EventParameters Parameters() const {
        EventParameters parameters;
        for (auto& [name, value] : dicPrameters) parameters.push_back({name, value});
        return parameters;
    }
};
