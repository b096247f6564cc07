#include "client/battle/InstallBattle.h"

#include "client/battle/windows/PopupLevelUp.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/PlayerHooks.h"
#include "client/scenes/MainScene.h"

void InstallBattle() {
    // After a battle it is the result's gauge that opens the window.
    PlayerHooks::Get().showLevelUp = [](int64_t exp) {
        if (MainScene::Current()) PopupManager::Instance().Show<PopupLevelUp>()->InitPopup(exp);
    };
}
