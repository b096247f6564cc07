#include "client/developer/Workbench.h"

#include "client/frame/effects/SoundManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "client/scenes/TitleScene.h"
#include "tables/TableManager.h"

void PrepareWorkbench() {
    SceneDirector::Instance().InitSceneDirector();
    if (!TableManager::IsLoaded()) {
        TableManager::LoadPreloadData();
        TitleScene::InitLanguageOption();
        TableManager::LoadCommonData();
        TableManager::LoadData();
        SoundManager::Instance().LoadSound();
    }
    Global& player = Global::Instance();
    player.Init();
    for (int tutorial = 1; tutorial < static_cast<int>(Tutorial::Max); ++tutorial)
        player._gameData.SetClientSave({._type = ClientSave::Tutorial + tutorial, ._value = "1"});
}
