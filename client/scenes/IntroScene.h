#pragma once

#include "client/frame/windows/SceneBase.h"

// A new player passes through this scene once, for a moment, on the way to the map. The main scene then stores that the
// player has seen it.
class IntroScene : public SceneBase {
public:
    void InitScene() override;
    void EnterScene() override;
    bool AndroidBackButton() override { return false; }

private:
    void MoveMainScene();
};
