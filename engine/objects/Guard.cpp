#include "engine/objects/Guard.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "engine/objects/SceneObject.h"

void LogCaught(const Component* component, std::string_view during) {
    std::string what = "an unknown error";
    try {
        throw;
    } catch (const std::exception& error) {
        what = error.what();
    } catch (...) {}
    std::string who = component ? component->Object().Path() + ": " : "";
    Log::Error(fmt::format("{}{} ended with: {}", who, during, what));
}
