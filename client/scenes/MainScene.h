#pragma once

#include "client/frame/windows/SceneBase.h"

// The player has arrived: his name, and the question for one while he has none.
class MainScene : public SceneBase {
public:
    void EnterScene() override;
    void PopupClosed() override { ShowName(); }

private:
    void ShowName();
};
