#include "client/stages/relics/RelicGrade.h"

#include "client/frame/widgets/Fill.h"
#include "engine/objects/SceneObject.h"

namespace {

constexpr std::string_view names[] = {"", "Bronze", "Silver", "Gold"};

}  // namespace

int RelicGrade::Named(std::string_view name) {
    for (int grade = Bronze; grade <= Gold; ++grade)
        if (names[grade] == name) return grade;
    return None;
}

SceneObject& RelicGrade::ShowStop(SceneObject& choices, int grade, int chosen, int owned) {
    SceneObject& button = choices.Child(names[grade]);
    Fill::Show(button, "Check", grade == chosen);
    Fill::Show(button, "Complete", grade <= owned);
    return button;
}
