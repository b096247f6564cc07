#pragma once

#include "base/text/TextFormat.h"

// "Lv. {0}" and "Max" with the words that the player's language has for them. Windows write levels in several ways,
// which English keeps.
std::string LevelFormat(std::string_view english);

template <class... Levels>
std::string LevelText(std::string_view english, const Levels&... levels) {
    return FormatText(LevelFormat(english), levels...);
}
