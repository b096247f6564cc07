#include "client/stages/worlds/PopupWorldDungeonGate.h"

#include "base/text/TextFormat.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/OpenContent.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "client/stages/entry/PopupStageInfo_EventTower.h"
#include "client/stages/maps/MakeStage.h"
#include "client/stages/worlds/PopupWorld.h"
#include "client/stages/worlds/PopupWorldSchedule.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"

namespace {

using WorldType = DesignWorldData::WorldType;
using MakeType = DesignWorldData::WorldMakeType;

enum Text { opensAfter = 46121 };

bool IsFinishedEvent(const DesignWorldData& world) {
    return world._worldType == WorldType::Event && StageManager::Instance().IsClearWorld(world._id);
}

// Finished events come last. If their number of runs is limited, they aren't listed at all.
std::vector<Row<DesignWorldData>> ListWorlds(int category) {
    std::vector<Row<DesignWorldData>> worlds;
    for (auto& world : TableManager::Get<DesignWorld>()._data) {
        if (world->_worldType == WorldType::Normal || world->_dungeonGateCategory != category) continue;
        const bool isUsedUp = IsFinishedEvent(*world) && world->_clearLimit > DesignWorldData::ClearLimit::None;
        if (!isUsedUp && StageManager::Instance().IsActive(world->_id, false)) worlds.push_back(world);
    }
    std::ranges::stable_sort(worlds, {}, [](auto world) { return std::pair(IsFinishedEvent(*world), world->_order); });
    return worlds;
}

}  // namespace

void PopupWorldDungeonGate::InitPopup(StageId returnStageId) {
    OpenContent::SaveButtonFx(OpenContentType::openMenu_Dungeon);
    auto& categories = TableManager::Get<DesignDungeonGateCategory>();
    if (categories._data.empty()) return;
    MakeTab();

    auto stage = TableManager::Get<DesignStage>().GetStage(returnStageId);
    auto world = stage ? stage->GetDesignWorld() : nullptr;
    ChangeTab(world && categories.GetData(world->_dungeonGateCategory) ? world->_dungeonGateCategory
                                                                       : categories._data[0]->_id);
    if (!world || world->_worldType != WorldType::Event) return;
    auto* row = Object().Child("ScrollView/Grid").Find(std::to_string(world->_id));
    if (!row) return;
    StageViews::ScrollTo(*row);
    if (world->_worldMakeType == MakeType::Tower && !IsFinishedEvent(*world)) SelectWorld(*world);
}

void PopupWorldDungeonGate::MakeTab() {
    SceneObject& tabs = Object().Child("CategoryTab/Grid");
    for (auto& category : TableManager::Get<DesignDungeonGateCategory>()._data) {
        SceneObject& tab = StageViews::AddTab(Object().Child("Prefab_Tab"), tabs, category->_id, category->_name);
        SceneDirector::BuildButtonMessage(tab, {this, [this, id = category->_id](UIButton&) { ChangeTab(id); }});
    }
    tabs.Need<UIGrid>().Reposition();
}

void PopupWorldDungeonGate::ChangeTab(int category) {
    for (auto* tab : Object().Child("CategoryTab/Grid").Children())
        Fill::Face(*tab, tab->Name() == std::to_string(category));
    SceneObject& grid = Object().Child("ScrollView/Grid");
    grid.DestroyChildren();
    for (auto& world : ListWorlds(category)) AddWorld(*world, grid);
    Fill::Show(Object(), "NoDungeon", grid.ChildCount() == 0);
    StageViews::Arrange(grid);
}

void PopupWorldDungeonGate::AddWorld(const DesignWorldData& world, SceneObject& grid) {
    SceneObject& row = StageViews::AddEntry(Object().Child("Prefab_DungeonItem"), grid, world._id);
    SceneDirector::BuildButtonMessage(row, {this, [this, &world](UIButton&) { SelectWorld(world); }});
    auto& stages = StageManager::Instance();
    Fill::Sprite(row, "BG", world._sprite);
    Fill::Text(row, "NameLabel", world._dungeonGateName);
    Fill::Text(row, "TimeLabel", stages.GetRemainTimeString(world._id));
    Fill::Show(row, "Clear", IsFinishedEvent(world));
    StageViews::ShowMajorRewards(row.Child("Rewards"), world);

    const bool isLocked = !stages.IsOpen(world._id);
    const size_t all = TableManager::Get<DesignStage>().GetDataFromWorld(world._id).size();
    const size_t done = stages.IsClearCount(world._id) + stages.GetClosed(world._id).size();  // as on the world's map
    Fill::Text(Fill::Show(row, "Progress", !isLocked), "Label", FormatText("{0} / {1}", done, all));
    if (!Fill::Show(row, "Close", isLocked).IsActiveSelf()) return;
    auto key = TableManager::Get<DesignStage>().GetData(world._openWorld);
    Fill::Text(row, "Close/ConditionLabel", FormatText(TableManager::String(opensAfter), key->_worldId, key->_stage));
}

void PopupWorldDungeonGate::SelectWorld(const DesignWorldData& world) {
    if (!StageManager::Instance().IsOpen(world._id)) return;
    if (world._worldType != WorldType::Event) return PopupWorld::Enter(world);
    if (world._worldMakeType == MakeType::Tower)
        return PopupManager::Instance().Show<PopupStageInfo_EventTower>()->InitPopup(world._id);
    if (world.IsTrial() || world._worldMakeType == MakeType::EventOneStage)
        MakeStage::OpenStageInfo(*TableManager::Get<DesignStage>().GetStage(world._id, StageNumber::First));
}

void PopupWorldDungeonGate::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Schedule") return PopupManager::Instance().Show<PopupWorldSchedule>()->InitPopup();
}
