#include "client/stages/maps/MakeStageTrial.h"

#include "client/cards/ArtifactItemCard.h"
#include "client/core/ResManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "engine/controls/UIButton.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignRelic.h"

namespace {

enum TrialText { comingSoon = 46020 };

// Trials don't open one another, so their rows use the column _openStage for this mark.
bool IsComingSoon(const DesignStageData& row) {
    return !row._openStage.empty() && row._openStage[0] == 1;
}

}  // namespace

SceneObject& MakeStageTrial::SetupStage(const DesignStageData& designStage, SceneObject& mapRoot) {
    SceneObject& tile = ResManager::GetObject_Inst("FragmentStage/", "Prefab_FragmentTile_Trial", mapRoot);
    WidgetExtension::SetButtonSprite(tile, designStage._sprite);
    return tile;
}

bool MakeStageTrial::UpdateStage(const DesignStageData& designStage, SceneObject& tile) {
    auto& stages = StageManager::Instance();
    const bool isComingSoon = IsComingSoon(designStage);
    const bool isBeaten = stages.IsClear(designStage) && stages._clearStageId != designStage.Id();
    Fill::Show(tile, "ComingSoon", isComingSoon);
    Fill::Show(tile, "Light", IsNext(designStage));
    auto leader = TableManager::Get<DesignCharacter>().GetData(designStage._leaderMonster);
    SceneObject& name = Fill::Show(tile, "Name", leader && !isComingSoon);
    if (name.IsActiveSelf()) Fill::Text(name, "Label", leader->_name);

    SceneObject& prize = Fill::Show(tile, "ItemPosition", !isComingSoon && isBeaten);
    ArtifactItemCard::Remove(prize);
    auto relic = TableManager::Get<DesignRelic>().GetArtifactStage(designStage._id);
    if (prize.IsActiveSelf() && relic && stages.GetRelicGrade(designStage) > 0)
        ArtifactItemCard::Add(prize, relic->_id);

    SceneObject& monster = Fill::Show(tile, "MonsterPosition", !isComingSoon && !isBeaten);
    if (monster.IsActiveSelf()) StageViews::ShowLeaderMonster(monster, designStage, tile.Need<UISprite>(), 5);
    return false;
}

bool MakeStageTrial::IsNext(const DesignStageData& designStage) const {
    for (auto& [stage, tile] : _stageObjList) {
        auto row = StageRow(stage);
        if (!IsComingSoon(*row) && !StageManager::Instance().IsClear(*row)) return stage == designStage.Number();
    }
    return false;
}

void MakeStageTrial::Select(StageId stageId) {
    if (IsComingSoon(*TableManager::Get<DesignStage>().GetStage(stageId))) return InstanceMsg::AddMsg(comingSoon);
    MakeStage::Select(stageId);
}

// The effect plays over the monster, which is still there. The relic takes its place on the next visit.
void MakeStageTrial::ClearStage(StageId stageId) {
    const StageNumber stage = TableManager::Get<DesignStage>().GetStage(stageId)->Number();
    if (auto* tile = GetStage(stage)) Fill::Show(*tile, "Effect", true);
    Redraw(stage);
}
