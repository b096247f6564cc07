#include "client/scenes/BattleScene.h"

#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/frame/effects/SoundManager.h"
#include "engine/objects/SceneObject.h"
#include "tables/stages/DesignStage.h"

namespace {

Sound MusicOf(const DesignStageData& stage) {
    if (stage.HasTarget()) return Sound::BGM___Battle_Boss_BGM;
    if (stage.IsTimeDefence()) return Sound::BGM___Battle_Defense_BGM;
    if (stage.IsTimeAttack()) return Sound::BGM___Battle_TimeAttack_BGM;
    return Sound::BGM___Battle_Normal_BGM;
}

}  // namespace

void BattleScene::InitScene() {
    InitSceneStart();
    _battle = _root->Add<Battle>();
    _battle->InitBattle();
    InitSceneEnd();
}

void BattleScene::EnterScene() {
    EnterSceneStart();
    SoundManager::Instance().PlayBGM(MusicOf(*_battle->GetBattleData()->_designStage));
    _battle->ShowStartBattle();
    EnterSceneEnd();
}

void BattleScene::PauseScene() {
    if (_battle) _battle->ShowGamePause();
}

void BattleScene::UpdateItem() {
    if (_battle) _battle->ShowCounts();
}

bool BattleScene::AndroidBackButton() {
    PauseScene();
    return false;
}
