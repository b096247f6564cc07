#pragma once

#include <functional>
#include <string_view>

// Runs a startup step that a bad download can spoil, such as the log-in page of a hotel's network or a damaged table.
// If the step fails, logs the reason and returns false. The scene then has to tell the player, who would otherwise wait
// forever.
bool DoStartupStep(std::string_view name, const std::function<void()>& step);
