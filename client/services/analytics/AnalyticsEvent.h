#pragma once

#include <string>

#include "base/OrderedMap.h"
#include "phone/EventParameters.h"

// An event that is sent to each reporter whose event name is filled in.
struct AnalyticsEvent {
    std::string firebaseEventName = {};
    std::string adjustEventName = {};  // the event's token at the attribution service
    OrderedMap<std::string, std::string> dicPrameters = {};

    EventParameters Parameters() const {
        EventParameters parameters;
        for (auto& [name, value] : dicPrameters) parameters.push_back({name, value});
        return parameters;
    }
};
