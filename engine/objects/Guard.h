#pragma once

#include <string_view>

#include "engine/objects/Ref.h"

class Component;

// Logs the error that is being handled, with the component's name and path.
void LogCaught(const Component* component, std::string_view during);

// Runs a call out of the engine. An error in it ends this call only.
template <class Call>
void Guarded(const Component* component, std::string_view during, Call&& call) {
    try {
        call();
    } catch (...) {
        LogCaught(component, during);
    }
}
