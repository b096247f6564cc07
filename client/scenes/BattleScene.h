#pragma once

#include "client/frame/windows/SceneBase.h"

class Battle;

// The scene for the battle that BattleInfo describes. The back key pauses the battle, and so does an interruption by
// the phone.
class BattleScene : public SceneBase {
public:
    void InitScene() override;
    void EnterScene() override;
    void PauseScene() override;
    bool AndroidBackButton() override;
    void UpdateItem() override;

    Ref<Battle> GetBattle() const { return _battle; }

private:
    Ref<Battle> _battle;
};
