#pragma once

#include <string_view>

class SceneObject;

// The grades in which a stage gives its relic item, and the buttons that are named after them.
namespace RelicGrade {

enum : int { None, Bronze, Silver, Gold };

int Named(std::string_view name);  // None for any other name
// The button of a grade at which runs can stop: checked when it is the chosen one, done once the player has it.
SceneObject& ShowStop(SceneObject& choices, int grade, int chosen, int owned);

}  // namespace RelicGrade
