#include "client/stages/maps/TowerFloors.h"

#include "client/core/ResManager.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "client/stages/maps/MakeStage.h"
#include "engine/controls/UISlider.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr int showFloorCount = 20;  // floors shown on either side of the last cleared one

void AddDecoration(SceneObject& grid, const TemplateData& decoration) {
    if (decoration.IsActive()) ResManager::GetObject_Inst(decoration._folder, decoration._template, grid);
}

const char* StateOf(const DesignStageData& row, bool isCurrent) {
    auto& stages = StageManager::Instance();
    if (stages.IsClear(row)) return MakeStage::IsUsedUp(row) ? "Clear_Once" : "NoSelect";
    // The current floor stays locked until it has been revealed.
    return isCurrent && stages._nextStageId != row.Id() ? "Select" : "Lock";
}

}  // namespace

std::pair<int, int> TowerFloors::Range(int lastFloor, int floorCount) {
    return {std::max(1, lastFloor - showFloorCount), std::min(floorCount, lastFloor + showFloorCount)};
}

OrderedMap<StageNumber, Ref<SceneObject>> TowerFloors::Build(SceneObject& root, const DesignWorldData& world) {
    auto& table = TableManager::Get<DesignStage>();
    const int count = static_cast<int>(table.GetDataFromWorld(world._id).size());
    const int last = StageManager::Instance().GetLastStage(world._id);
    const auto [low, high] = Range(last, count);

    SceneObject& grid = root.Child("Tower/ScrollView/Grid");
    OrderedMap<StageNumber, Ref<SceneObject>> floors;
    if (high == count) AddDecoration(grid, world._towerDecoTop);
    for (int number = high; number >= low; --number) {
        auto row = table.GetStage(world._id, number);
        if (!row) continue;
        SceneObject& floor = ResManager::GetObject_Inst("TowerStage/", "Prefab_TowerSet", grid);
        floor.SetName(std::to_string(row->_id));
        floors[row->Number()] = floor;
    }
    if (low == 1) AddDecoration(grid, world._towerDecoBottom);
    grid.Need<UIGrid>().Reposition();
    ResManager::SetTexture2D(root.Child("Tower/Background").Need<UISprite>(), world._background);

    root.Child("Info/NowPosition").Need<UISlider>().SetValue(count > 0 ? float(last) / float(count) : 0);
    SceneObject& reward = root.Child("Info/AllClearReward");
    reward.SetActive(StageViews::ShowAllClearReward(reward.Child("ItemIconPosition"), world));
    return floors;
}

bool TowerFloors::Draw(SceneObject& floor, const DesignStageData& designStage) {
    auto& stages = StageManager::Instance();
    const bool isCurrent = stages.IsCurrent(designStage._worldId, designStage.Number());
    for (const char* wall : {"Background", "State/Clear_Once/BG_Clear_Once", "State/Lock/BG_Lock"})
        Fill::Sprite(floor, wall, designStage._sprite);

    const std::string state = StateOf(designStage, isCurrent);
    Util::ShowOnly(floor.Child("State"), state);
    Fill::Text(floor, "State/" + state + "/FloorLabel", std::to_string(designStage._stage));

    floor.Child("ItemPosition").DestroyChildren();
    if (!stages.IsClear(designStage))
        StageViews::ShowCard(floor.Child(state == "Lock" ? "State/Lock/ItemPosition" : "ItemPosition"),
                             designStage._firstRewardItemType, designStage._firstRewardItemValue);
    return isCurrent;
}
