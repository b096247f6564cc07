#include "client/missions/windows/GoalRow.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/frame/widgets/Fill.h"
#include "engine/controls/UISlider.h"
#include "engine/objects/SceneObject.h"

void ShowGoalGauge(SceneObject& row, int64_t value, int64_t target) {
    value = std::min(value, target);
    row.Child("Guage/Guage").Need<UISlider>().SetValue(target > 0 ? static_cast<float>(value) / target : 1);
    Fill::Text(row, "Guage/Label", fmt::format("{} / {}", value, target));
}
