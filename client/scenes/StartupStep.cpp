#include "client/scenes/StartupStep.h"

#include <fmt/format.h>

#include "base/Log.h"

bool DoStartupStep(std::string_view name, const std::function<void()>& step) try {
    step();
    return true;
} catch (const std::exception& error) {
    Log::Error(fmt::format("{}: {}", name, error.what()));
    return false;
}
