#pragma once

#include <cstdint>

class SceneObject;

// Fills the gauge "Guage" in the row of a task or an achievement. The value shown never exceeds the target.
void ShowGoalGauge(SceneObject& row, int64_t value, int64_t target);
