#pragma once

#include <functional>
#include <string_view>

// Does a step of the start that a bad download can spoil: the log-in page of a hotel's network, a damaged table. False
// when it failed; the reason is logged, and the scene tells the player, who would otherwise wait for ever.
bool DoStartupStep(std::string_view name, const std::function<void()>& step);
