#pragma once

// A stage has two keys, which rows and records hold as plain numbers. As two types they cannot be mixed up.
enum class StageId { None };             // of its row
enum class StageNumber { None, First };  // within its world

constexpr int firstWorld = 1;  // where everybody begins, and whose stages open the menu

constexpr StageNumber operator+(StageNumber stage, int steps) {
    return StageNumber{static_cast<int>(stage) + steps};
}

constexpr StageNumber operator-(StageNumber stage, int steps) {
    return stage + -steps;
}
