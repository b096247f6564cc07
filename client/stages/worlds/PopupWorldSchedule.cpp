#include "client/stages/worlds/PopupWorldSchedule.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/RadioGroup.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/frame/windows/PopupManager.h"
#include "client/stages/StageViews.h"
#include "client/stages/worlds/WorldSchedule.h"
#include "engine/widgets/UIGrid.h"
#include "tables/stages/DesignWorld.h"

namespace {

enum Text { noTimeLimit = 43002 };

}  // namespace

void PopupWorldSchedule::InitPopup() {
    auto schedules = TableManager::Get<DesignWorldSchedule>()._data;
    std::ranges::stable_sort(schedules, {}, [](auto row) { return row->_order; });
    SceneObject& tabs = Object().Child("Background/Tab");
    for (auto& row : schedules) StageViews::AddTab(Object().Child("Background/Prefab_Tab"), tabs, row->_id, row->_name);
    tabs.Need<UIGrid>().Reposition();
    if (!schedules.empty()) tabs.GetOrAdd<RadioGroup>().Init(0, {this, &PopupWorldSchedule::SelectTab});
}

void PopupWorldSchedule::SelectTab(const std::string& select) {
    SceneObject& grid = Object().Child("Background/ScrollView/Grid");
    grid.DestroyChildren();
    for (auto& [world, isActive, time] : WorldSchedule::List(std::stoi(select))) {
        SceneObject& row = ResManager::GetObject_Inst("Prefab/Object/", "Prefab_WorldScheduleItem", grid);
        Fill::Sprite(row, "FlagImg", world->_sprite);
        Fill::Text(row, "NameLabel", world->_name);
        Fill::Show(row, "OpenLabel", isActive);
        Fill::Show(row, "CloseLabel", !isActive);
        const std::string left = UpdateTimeLabel::GetString(UpdateTimeLabel::eType::Remain, time);
        Fill::Text(row, "TimeLabel", isActive && left.empty() ? TableManager::String(noTimeLimit) : left);
        StageViews::ShowMajorRewards(row.Child("ItemCardPosition"), *world);
    }
    Fill::Show(Object(), "Background/Empty", grid.ChildCount() == 0);
    StageViews::Arrange(grid);
}

void PopupWorldSchedule::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
