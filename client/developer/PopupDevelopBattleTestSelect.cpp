#include "client/developer/PopupDevelopBattleTestSelect.h"

#include "base/Log.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIWidget.h"
#include "protocol/owned/Character.h"

void PopupDevelopBattleTestSelect::InitPopup(const BattleData& battleData, Chosen chosen) {
    _chosen = std::move(chosen);
    Fill::Show(Object(), "Prefab_Character", false);
    ShowSide(Object().Child("UserScrollView"), battleData.Side(true));
    ShowSide(Object().Child("EnemyScrollView"), battleData.Side(false));
}

void PopupDevelopBattleTestSelect::ShowSide(SceneObject& view, const std::vector<Ref<BattleObjectBase>>& units) {
    SceneObject& grid = view.Child("Grid");
    for (size_t position = 0; position < units.size(); ++position) {
        const auto unit = units[position];
        if (!Living(unit) || !unit->AsHero()) continue;

        const Character& character = *unit->AsHero()->GetCharacter();
        SceneObject& card = Object().Child("Prefab_Character").Copy(grid);
        card.SetName(std::to_string(position));
        Fill::Text(card, "Name", character.GetName());
        UIObjectCharacter::Add(card.Child("Select/Figure"), character, false, card.Child("Select").Get<UIWidget>(), 2,
                               "idle");
        SceneDirector::BuildButtonMessage(card, {this, [this, unit](UIButton&) { Select(unit); }});
    }
    grid.Need<UIGrid>().Reposition();
    view.Need<UIScrollView>().ResetPosition();
}

void PopupDevelopBattleTestSelect::Select(Ref<BattleObjectBase> unit) {
    if (!Living(unit)) return;
    Log::Warning("Select " + unit->AsHero()->GetCharacter()->GetName());
    _chosen(*unit);
    PopupManager::Instance().Close(Object());
}
