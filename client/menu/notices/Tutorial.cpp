#include "client/menu/notices/Tutorial.h"

#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/core/ResManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/scenes/BattleTestScene.h"
#include "client/scenes/MainScene.h"
#include "engine/controls/UIButton.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/input/TouchMessages.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

namespace {

using enum Tutorial::Type;

constexpr int depth = 50000;

constexpr std::pair<Tutorial::Type, const char*> overlays[] = {
    {First_Battle, "Prefab_Tutorial_2_BattleGoal"},
    {Battle_Tower_LevelUp_One, "Prefab_Tutorial_4_StoneLvUp"},
    {First_Battle_Attack, "Prefab_Tutorial_6_Fight"},
    {First_PartySettingEnter, "Prefab_Tutorial_9_PartySetting"},
    {First_Character_Detail, "Prefab_Tutorial_31_PartySetting_InCharacter"},
    {Open_StageInfo, "Prefab_Tutorial_11_FunctionItem"},
    {First_WorldMap, "Prefab_Tutorial_13_WorldMapButton"},
    {RelicComplete, "Prefab_Tutorial_16_Relic"},
    {BattlePinch, "Prefab_Tutorial_17_BattlePinch"},
    {First_Tower, "Prefab_Tutorial_19_TowerOpen"},
    {First_Upgrade, "Prefab_Tutorial_20_UpgradeOpen"},
    {First_Gatcha, "Prefab_Tutorial_21_GatchaOpen"},
    {Stage_Variable, "Prefab_Tutorial_22_StageStoneChange"},
    {SummonStoneChange, "Prefab_Tutorial_23_SummonStoneChange"},
    {FunctionItemSave, "Prefab_Tutorial_24_FunctionItemSave"},
    {AutoAdvance, "Prefab_Tutorial_25_AutoNextStage"},
    {First_Character_Summon, "Prefab_Tutorial_26_ItemMenu"},
    {First_Item_Inven, "Prefab_Tutorial_27_ItemSelect"},
    {First_Make_Character, "Prefab_Tutorial_28_MackCharacter"},
    {First_PartySetting, "Prefab_Tutorial_29_PartySettingButton"},
    {First_Character_Inven, "Prefab_Tutorial_30_CharacterPopup"},
};

int SaveType(Tutorial::Type type) {
    return ClientSave::Tutorial + static_cast<int>(type);
}

}  // namespace

bool Tutorial::IsClear(Type type) {
    return BattleTestScene::IsCurrent() || Global::Instance()._gameData.IsClientSave(SaveType(type));
}

void Tutorial::Clear(Type type) {
    if (!IsClear(type)) Global::Instance()._gameData.SendClientSave(SaveType(type), "1");
}

bool Tutorial::CheckTutorialLevel(Type type) {
    const int level = Global::Instance()._User.TeamLevel();
    switch (type) {
        case Battle_Summon:
        case Battle_Tower_LevelUp:
        case Tower_Skill_Use: return level <= 3;
        case Open_StageInfo: return level >= 2;
        case Character_LevelUp: return level <= 5;
        default: return false;
    }
}

void Tutorial::AddTutorialTemplate(Type type, TutorialEnd end) {
    if (IsClear(type) || IsTutorial()) return;
    for (auto [overlay, prefab] : overlays)
        if (overlay == type) Instance().Show(type, prefab, end);
}

bool Tutorial::IsTutorial() {
    return HasInstance() && Instance()._tutorialObj;
}

bool Tutorial::CloseTutorial() {
    if (!IsTutorial()) return false;
    Instance().End();
    return true;
}

void Tutorial::Show(Type type, const char* prefab, TutorialEnd end) {
    if (!_tutorialPrefabRoot) {
        _tutorialPrefabRoot = SceneBase::CurrentRoot().Create("TutorialRoot");
        _tutorialPrefabRoot->Add<UIPanel>().SetDepth(depth);
    }
    _type = type;
    _tutorialEnd = std::move(end);
    _tutorialObj = ResManager::GetObject_Inst("Tutorial/", prefab, *_tutorialPrefabRoot);
    _tutorialObj->SetName(std::string(EnumName(type)));
    SceneDirector::BuildButtonMessage(*_tutorialObj, {this, [this](UIButton&) { Tap(TouchMessages::HitPoint()); }});
    if (auto* fight = BattleData::Current()) fight->_battle->GamePause();
}

// A tap on the highlighted object also activates that object, unless the overlay's end callback does so.
void Tutorial::Tap(Vec2 point) {
    auto& light = _tutorialObj->Child("Light").Need<UIWidget>();
    const bool isOnThing = light.Object().IsActiveSelf() && light.Covers(point) && !_tutorialEnd;
    End();
    auto* below = isOnThing ? HitTest::At(point) : nullptr;
    if (auto* button = below ? below->Object().Get<UIButton>() : nullptr) static_cast<Component*>(button)->OnClick();
}

void Tutorial::End() {
    Clear(_type);
    _tutorialObj->Destroy();
    if (_type == First_Character_Summon || _type == First_WorldMap) MainScene::MainNextNotice();
    if (auto* fight = BattleData::Current()) fight->_battle->GameResume();
    std::exchange(_tutorialEnd, {})();
}
