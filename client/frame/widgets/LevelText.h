#pragma once

#include "base/text/TextFormat.h"

// Replaces "Lv." and "Max" in a string such as "Lv. {0}" with the words of the player's language. In English, the
// string stays as it is, because the windows write "Lv." in several ways.
std::string LevelFormat(std::string_view english);

template <class... Levels>
std::string LevelText(std::string_view english, const Levels&... levels) {
    return FormatText(LevelFormat(english), levels...);
}
