#include "client/scenes/InstallScenes.h"

#include "client/core/Option.h"
#include "client/frame/effects/SoundManager.h"
#include "client/scenes/BattleScene.h"
#include "client/scenes/BattleTestScene.h"
#include "client/scenes/IntroScene.h"
#include "client/scenes/LoadingScene.h"
#include "client/scenes/LoginScene.h"
#include "client/scenes/MainScene.h"
#include "client/scenes/TitleScene.h"
#include "engine/objects/Template.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignTowerSkill.h"

namespace {

void ResetLanguage() {
    TitleScene::InitLanguageOption();
    TableManager::Get<DesignTowerSkill>().RefreshDescription();
}

}  // namespace

void InstallScenes() {
    ComponentTypes::Add<IntroScene>();
    ComponentTypes::Add<BattleScene>();
    ComponentTypes::Add<BattleTestScene>();
    ComponentTypes::Add<LoadingScene>();
    ComponentTypes::Add<LoginScene>();
    ComponentTypes::Add<MainScene>();
    ComponentTypes::Add<TitleScene>();

    TableManager::SetLanguages(&Option::GetLanguage, &Option::GetLanguageOrg);
    Option::SetAccountHooks(
        {.saveVolumes = [] { SoundManager::Instance().SaveVolum(); }, .resetLanguage = &ResetLanguage});
}
