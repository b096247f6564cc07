#pragma once

#include "engine/objects/Component.h"

// For a grid with a single row: moves the grid on by one cell every few seconds, and puts the first cell at the end.
class CycleAnimation : public Component {
public:
    void StartAnim();
    void StopAnim();  // a move that has begun is still completed

    void FirstFrame() override { StartAnim(); }

private:
    void Roll();
    void OnFinished();

    bool _isLoop = false;
};
