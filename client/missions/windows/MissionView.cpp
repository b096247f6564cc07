#include "client/missions/windows/MissionView.h"

#include <algorithm>

#include "base/time/GameClock.h"
#include "client/cards/ItemCard.h"
#include "client/core/ResManager.h"
#include "client/events/EventTab.h"
#include "client/events/PopupEvent.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/windows/GoalRow.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"

namespace {

using TimeText = UpdateTimeLabel::eType;

constexpr float besideTime = 116;  // x position of the button next to a time label
constexpr size_t maxRowsWithIdler = 5;

Row<DesignMissionData> RowOf(int missionId) {
    return TableManager::Get<DesignMission>().GetData(missionId);
}

// Tasks with a reward to claim come first, finished ones last.
int RankOf(const MissionProgressData& task) {
    return task.CheckRewardOpen() ? 0 : task._isReward ? 2 : 1;
}

void Claim(const std::vector<int>& missionListIds, UIButton& button) {
    if (!missionListIds.empty() && !WWWMissionReward::IsClaiming())
        MissionProgressManager::Instance().ReqMissionList(missionListIds, &button);
}

}  // namespace

void MissionView::InitMissionView(int missionId, EventTab& tab) {
    _missionId = missionId;
    _eventTab = tab;
    Fill::Text(Object(), "Label_Name", RowOf(missionId)->_name);
    Fill::Sprite(Object(), "Emblem", RowOf(missionId)->_sprite);
    SceneDirector::BuildButtonMessage(Object().Child("AllGet"), {this, &MissionView::AllGet});
    UpdateMissionProgress();
    Object().Child("List_Item").Need<UIScrollView>().ResetPosition();
}

DateTime MissionView::GetEndDate() const {
    auto* mission = MissionListManager::Instance().GetMission(_missionId);
    return mission ? mission->GetEndDate() : RowOf(_missionId)->_endDate;
}

void MissionView::UpdateRemainTimeLabel() {
    using enum DesignMissionData::ReplayType;
    const auto now = Util::GetCurrentTime();
    if (auto* mission = MissionListManager::Instance().GetMission(_missionId); !mission || !mission->IsOpenTime(now))
        return _eventTab->Popup().EndMission();
    const auto replay = RowOf(_missionId)->_replay;
    const auto renewal = replay == Weekly ? Util::GetNextMondayAtMidnight() : Util::GetNextDayAtMidnight(1);
    const std::string left = UpdateTimeLabel::GetString(TimeText::Remain, GetEndDate() - now);
    Fill::Text(Object(), "Label_Dday", left);
    Fill::Show(Object(), "Label_Dday", replay == None);
    Fill::Text(Object(), "Label_Reflash", UpdateTimeLabel::GetString(TimeText::Refresh, renewal - now));
    Fill::Show(Object(), "Label_Reflash", replay != None);
    const bool hasRoom = replay == None && left.empty();
    SceneObject& claimAll = Object().Child("AllGet");
    claimAll.SetPosition({hasRoom ? 0 : besideTime, claimAll.Position().y});
    _eventTab->Popup().ShowRemainTime(GetEndDate());
}

std::vector<MissionProgressData> MissionView::GetSortedTasks() const {
    std::vector<MissionProgressData> tasks;
    for (auto row : TableManager::Get<DesignMissionList>().GetMissionListWithMissionId(_missionId))
        tasks.push_back(MissionListManager::Instance().GetMissionState(*row));
    std::ranges::stable_sort(tasks, {}, RankOf);
    return tasks;
}

void MissionView::UpdateMissionProgress() {
    UpdateRemainTimeLabel();
    const auto tasks = GetSortedTasks();
    SceneObject& grid = Object().Child("List_Item/Grid");
    grid.DestroyChildren();
    for (auto& task : tasks)
        ResManager::GetObject_Inst(PopupEvent::folder, "Prefab_Mission_Reward", grid).Add<MissionItem>().Init(task);
    grid.Need<UIGrid>().Reposition();

    Fill::Show(Object(), "Idler", tasks.size() <= maxRowsWithIdler);
    Fill::Face(Object().Child("AllGet"), std::ranges::any_of(tasks, &MissionProgressData::CheckRewardOpen));
    _eventTab->UpdateNew();
}

void MissionView::AllGet(UIButton& button) {
    std::vector<int> ids;
    for (auto& task : GetSortedTasks())
        if (task.CheckRewardOpen()) ids.push_back(task._missionListId);
    Claim(ids, button);
}

void MissionItem::Init(const MissionProgressData& task) {
    _missionListId = task._missionListId;
    auto row = task.GetDesignMissionList();
    Object().SetName(std::to_string(row->_id));
    Fill::Text(Object(), "Label_MissionName", TableManager::GetCriteriaDesc(row->_criteriaData));
    ItemCard::Add(Object().Child("Positon_ItemCard"), row->GetReward());

    // Claiming a repeating task's last reward resets its count, so a finished task always gets a full gauge.
    ShowGoalGauge(Object(), task._isReward ? task.GetMaxValue() : task._curValue, task.GetMaxValue());
    Fill::Show(Object(), "Progress", !task._isReward && !task.CheckRewardOpen());
    Fill::Show(Object(), "Group_Complete", task._isReward);
    SceneDirector::BuildButtonMessage(Fill::Show(Object(), "Button_Move", task.CheckRewardOpen()),
                                      {this, &MissionItem::GetBtn});
}

void MissionItem::GetBtn(UIButton& button) {
    auto row = TableManager::Get<DesignMissionList>().GetData(_missionListId);
    if (MissionListManager::Instance().GetMissionState(*row).CheckRewardOpen()) Claim({_missionListId}, button);
}
