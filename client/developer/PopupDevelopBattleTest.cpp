#include "client/developer/PopupDevelopBattleTest.h"

#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectBase.h"
#include "client/developer/PopupDevelopBattleTestSelect.h"
#include "client/developer/TestForm.h"
#include "client/frame/windows/PopupManager.h"
#include "tables/TableManager.h"

void PopupDevelopBattleTest::InitPopup(Battle& battle) {
    _battle = battle;
    battle.GamePause();
}

void PopupDevelopBattleTest::Message(UIButton& button) {
    if (button.Name() == "Close") return Leave();
    if (button.Name() == "AddBuff")
        return PopupManager::Instance().Show<PopupDevelopBattleTestSelect>()->InitPopup(
            *_battle->GetBattleData(), {this, &PopupDevelopBattleTest::AddBuff});
}

void PopupDevelopBattleTest::AddBuff(BattleObjectBase& unit) {
    const TestForm form(Object().Child("BuffInfo"));
    const auto id = form.TryNumber("SkillFunctionId"), level = form.TryNumber("SkillLevel");
    if (id && level)
        for (auto& row : TableManager::Get<DesignSkillFunction>().GetData(*id)) unit.ActionSkill(unit, *row, *level);
    Leave();
}

void PopupDevelopBattleTest::Leave() {
    PopupManager::Instance().Close(Object());
    _battle->GameResume();
}
