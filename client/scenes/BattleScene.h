#pragma once

#include "client/frame/windows/SceneBase.h"

class Battle;

// Where the battle that BattleInfo describes is fought. The back key and the phone pause it.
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
