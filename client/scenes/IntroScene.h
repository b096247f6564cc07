#pragma once

#include "client/frame/windows/SceneBase.h"

// The curtain rises on a new player's first evening. The main scene notes that he has seen it.
class IntroScene : public SceneBase {
public:
    void InitScene() override;
    void EnterScene() override;
    bool AndroidBackButton() override { return false; }

private:
    void MoveMainScene();
};
