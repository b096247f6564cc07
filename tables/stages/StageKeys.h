#pragma once

// The two keys of a stage. Rows and records store both as plain numbers; in code, separate types keep them apart.
enum class StageId { None };             // id of the stage's row
enum class StageNumber { None, First };  // number within its world

constexpr int firstWorld = 1;  // where every player starts; its stages unlock the menu

constexpr StageNumber operator+(StageNumber stage, int steps) {
    return StageNumber{static_cast<int>(stage) + steps};
}

constexpr StageNumber operator-(StageNumber stage, int steps) {
    return stage + -steps;
}
