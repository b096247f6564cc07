#pragma once

#include "client/frame/windows/SceneBase.h"

// A new player's way to the map leads through here once, for a moment. The main scene notes that he has seen it.
class IntroScene : public SceneBase {
public:
    void InitScene() override;
    void EnterScene() override;
    bool AndroidBackButton() override { return false; }

private:
    void MoveMainScene();
};
