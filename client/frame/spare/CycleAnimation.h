#pragma once

#include "engine/objects/Component.h"

// On a grid of one line: moves it on by one every few seconds, and the first comes last.
class CycleAnimation : public Component {
public:
    void StartAnim();
    void StopAnim();  // a move that has begun still ends

    void FirstFrame() override { StartAnim(); }

private:
    void Roll();
    void OnFinished();

    bool _isLoop = false;
};
