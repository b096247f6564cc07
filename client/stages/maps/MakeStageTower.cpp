#include "client/stages/maps/MakeStageTower.h"

#include "client/frame/widgets/Fill.h"
#include "client/stages/StageViews.h"
#include "client/stages/maps/TowerFloors.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"
#include "tables/stages/DesignStage.h"

void MakeStageTower::Init(int worldId) {
    MakeStage::Init(worldId);
    _scrollView = Object().Child("Tower/ScrollView").Need<UIScrollView>();
    for (auto& [stage, floor] : TowerFloors::Build(Object(), *_designWorld)) AddStage(*StageRow(stage), *floor);
}

bool MakeStageTower::UpdateStage(const DesignStageData& designStage, SceneObject& floor) {
    SceneObject& monster = Fill::Show(floor, "MonsterPosition", !IsUsedOnce(designStage));
    if (monster.IsActiveSelf())
        StageViews::ShowLeaderMonster(monster, designStage, floor.Child("Background").Need<UIWidget>(), 2);
    return TowerFloors::Draw(floor, designStage);
}
