#pragma once

#include <string_view>

class SceneObject;

// The grades of a stage's relic item, and the buttons that are named after them.
namespace RelicGrade {

enum : int { None, Bronze, Silver, Gold };

int Named(std::string_view name);  // returns None for any other name
// Draws and returns the button of a grade at which runs can stop. It shows "Check" if the grade is chosen, and
// "Complete" if the player already has it.
SceneObject& ShowStop(SceneObject& choices, int grade, int chosen, int owned);

}  // namespace RelicGrade
