#pragma once

#include <string_view>

#include "engine/objects/Ref.h"

class Component;

// Logs the exception being handled, with the path of the component's object. `during` says what was running;
// `component` may be null.
void LogCaught(const Component* component, std::string_view during);

// Runs `call`. An exception in it is logged and ends only this call.
template <class Call>
void Guarded(const Component* component, std::string_view during, Call&& call) {
    try {
        call();
    } catch (...) {
        LogCaught(component, during);
    }
}
