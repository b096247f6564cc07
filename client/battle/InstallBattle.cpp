#include "client/battle/InstallBattle.h"

#include "client/battle/windows/PopupLevelUp.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/PlayerHooks.h"
#include "client/scenes/MainScene.h"

void InstallBattle() {
    // Does nothing outside the main scene. After a battle, PopupBattleResult opens this window itself.
    PlayerHooks::Get().showLevelUp = [](int64_t exp) {
        if (MainScene::Current()) PopupManager::Instance().Show<PopupLevelUp>()->InitPopup(exp);
    };
}
