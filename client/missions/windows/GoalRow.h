#pragma once

#include <cstdint>

class SceneObject;

// The child "Guage" of a row of a task or an achievement: how far it is, and never further than its target.
void ShowGoalGauge(SceneObject& row, int64_t value, int64_t target);
