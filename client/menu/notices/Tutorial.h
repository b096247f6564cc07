#pragma once

#include "base/EnumNames.h"
#include "engine/objects/SingleComponent.h"

// Overlays that each explain one thing, once per account and one at a time. Any tap or the back key closes an overlay,
// and a battle is paused until then. Some types have no overlay: they are flags, or define at which team levels small
// hints are shown.
class Tutorial : public PerScene<Tutorial> {
public:
    NESTED_ENUM(Type, None, First_Stage, First_Battle, Battle_Summon, Battle_Tower_LevelUp_One, Battle_Tower_LevelUp,
                First_Battle_Attack, Tower_Skill_Use, First_Character_Get_notUse, First_PartySettingEnter,
                First_Character_Detail, Open_StageInfo, First_WorldMap, Clear_100_Stage, RelicComplete, BattlePinch,
                Character_LevelUp, First_Tower, First_Upgrade, First_Gatcha, Stage_Variable, SummonStoneChange,
                FunctionItemSave, Battle_StartCondition, AutoAdvance, First_Character_Summon, First_Item_Inven,
                First_Make_Character, First_PartySetting, First_Character_Inven, Max);
    using enum Type;
    using TutorialEnd = Callback<void()>;

    static bool IsClear(Type type);
    static void Clear(Type type);
    static bool CheckTutorialLevel(Type type);

    // Does nothing if this tutorial has been completed or another one is open. In that case, `end` is never called.
    static void AddTutorialTemplate(Type type, TutorialEnd end = {});
    static bool IsTutorial();     // whether an overlay is open
    static bool CloseTutorial();  // false if none is open

private:
    void Show(Type type, const char* prefab, TutorialEnd end);
    void Tap(Vec2 point);
    void End();

    Ref<SceneObject> _tutorialPrefabRoot, _tutorialObj;
    Type _type = None;
    TutorialEnd _tutorialEnd;
};
