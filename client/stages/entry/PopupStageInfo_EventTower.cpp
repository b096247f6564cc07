#include "client/stages/entry/PopupStageInfo_EventTower.h"

#include "base/text/TextFormat.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "client/stages/maps/MakeStage.h"
#include "client/stages/maps/TowerFloors.h"
#include "tables/TableManager.h"

namespace {

enum Text { floorNumber = 50031 };

}  // namespace

void PopupStageInfo_EventTower::InitPopup(int worldId) {
    InitEntry(TableManager::Get<DesignWorld>().GetData(worldId), Object().Child("Normal"));
    auto& table = TableManager::Get<DesignStage>();
    _designStage = table.GetStage(worldId, StageManager::Instance().GetLastStage(worldId));

    const auto floors = TowerFloors::Build(Object(), *_designWorld);
    for (auto& [number, floor] : floors) {
        auto row = table.GetStage(worldId, number);
        SceneDirector::BuildButtonMessage(*floor, {this, [this, row](UIButton&) { Select(row); }});
        if (TowerFloors::Draw(*floor, *row)) _designStage = row;
    }
    // The button "Next" after a battle asks for the floor above the one just fought, even if it is already cleared.
    const auto asked = table.GetStage(StageManager::Instance()._nextOpenStageId);
    if (asked && asked->_worldId == worldId && floors.contains(asked->Number())) {
        _designStage = asked;
        StageManager::Instance()._nextOpenStageId = {};
    }
    if (!_designStage) return PopupManager::Instance().Close(Object());
    StageViews::ScrollTo(Object().Child("Tower/ScrollView/Grid").Child(std::to_string(_designStage->_id)));
    UpdateStageInfo();
}

void PopupStageInfo_EventTower::Select(Row<DesignStageData> floor) {
    if (MakeStage::IsUsedUp(*floor)) return InstanceMsg::AddMsg(MakeStage::closed);
    if (!MakeStage::IsUnlocked(*floor)) return InstanceMsg::AddMsg(MakeStage::notReached);
    _designStage = floor;
    UpdateStageInfo();
}

void PopupStageInfo_EventTower::UpdateStageInfo() {
    Fill::Text(*_mainForm, "StageInfo/Name",
               FormatText("{0} {1}", TableManager::String(_designWorld->_name),
                          FormatText(TableManager::String(floorNumber), _designStage->_stageNameTxt)));
    UpdateMainReward();
    UpdateEntry();
}

void PopupStageInfo_EventTower::MoveWorldMap() {
    PopupManager::Instance().Close(Object());
}
