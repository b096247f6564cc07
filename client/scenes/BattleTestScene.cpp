#include "client/scenes/BattleTestScene.h"

#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/core/ResManager.h"
#include "client/developer/TestForm.h"
#include "client/developer/Workbench.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "engine/controls/UIInput.h"
#include "engine/objects/Scenes.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignStage.h"

void BattleTestScene::InitScene() {
    PrepareWorkbench();
    Global::Instance()._towerManager._tower = {._type = 1, ._level = 1};
    if (!TableManager::Get<DesignStage>().GetData(_stageId)) _stageId = 1;
    BattleInfo::Instance().SetStage(_stageId);
    BattleScene::InitScene();

    _panel = ResManager::GetObject_Inst("Battle/", "Prefab_BattleTest", *_root);
    _panel->Child("Stage/StageInput").Need<UIInput>().SetValue(std::to_string(_stageId));
    SceneDirector::BuildButtonMessage(*_panel, {this, &BattleTestScene::Message});
    // SceneDirector doesn't load the program's first scene, so it doesn't enter it either.
    if (!SceneDirector::Instance().IsChangeScene()) Invoke([this] { EnterScene(); }, 0);
}

bool BattleTestScene::IsCurrent() {
    return Scenes::ActiveName() == "BattleTest";
}

void BattleTestScene::StartAgain() {
    SceneDirector::ChangeScene("BattleTest", SceneDirector::LoadingType::FadeEffect);
}

void BattleTestScene::Message(UIButton& button) {
    if (button.Name() == "UserSummon") return Summon(true);
    if (button.Name() == "EnemySummon") return Summon(false);
    if (button.Name() == "StageChange") return ChangeStage();
    if (button.Name() == "Fast")
        return GetBattle()->SetGameSpeed(GetBattle()->GetGameSpeed() == Battle::Fast ? Battle::Normal : Battle::Fast);
}

void BattleTestScene::Summon(bool isUser) {
    const auto id = TestForm(*_panel).TryNumber(isUser ? "User/UserInput" : "Enemy/EnemyInput");
    const auto row = TableManager::Get<DesignCharacter>().GetData(id.value_or(0));
    if (!row || GetBattle()->GetBattleData()->_isBattleEnd) return;
    auto character = row->GetCharacter();
    character->_isUser = isUser;
    GetBattle()->GetBattleData()->CreateHero(isUser, *character);
}

void BattleTestScene::ChangeStage() {
    const auto id = TestForm(*_panel).TryNumber("Stage/StageInput");
    if (!id) return;
    _stageId = *id;
    StartAgain();
}
