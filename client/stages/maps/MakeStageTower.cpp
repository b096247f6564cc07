#include "client/stages/maps/MakeStageTower.h"

#include "client/frame/scrolling/MoveScrollView.h"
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

// Scrolls the focused floor near the middle, to a position at which the sign doesn't cut any floor in two.
void MakeStageTower::FocusStage() {
    auto* floor = GetStage(_curStage);
    if (!floor) return;
    const float height = floor->Need<UIWidget>().Size().y;
    const float middle = std::remainder(WorldSignBottom() - height / 2, height);
    const SceneObject& view = _scrollView->Object();
    const Vec2 place = view.World().Inverse().Point(floor->WorldPosition());
    Util::MoveScrollView(*_scrollView, view.Position(), {view.Position().x, middle - place.y});
}

bool MakeStageTower::UpdateStage(const DesignStageData& designStage, SceneObject& floor) {
    SceneObject& monster = Fill::Show(floor, "MonsterPosition", !IsUsedUp(designStage));
    if (monster.IsActiveSelf())
        StageViews::ShowLeaderMonster(monster, designStage, floor.Child("Background").Need<UIWidget>(), 2);
    return TowerFloors::Draw(floor, designStage);
}
