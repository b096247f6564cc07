#include "client/missions/MissionListManager.h"

#include <algorithm>

#include "base/FindValue.h"
#include "base/time/GameClock.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"

namespace {

const std::vector<Row<DesignMissionListData>>& TasksOf(int missionId) {
    return TableManager::Get<DesignMissionList>().GetMissionListWithMissionId(missionId);
}

}  // namespace

MissionListManager& MissionListManager::Instance() {
    static MissionListManager manager;
    return manager;
}

void MissionListManager::SetMissionList(const std::vector<MissionData>& missionDataList, bool isClear) {
    if (isClear) _missionDataList.clear();
    for (auto& mission : missionDataList)
        if (mission.GetDesignMission()) SetMission(mission);
}

void MissionListManager::SetMission(const MissionData& missionData) {
    std::erase_if(_missionDataList, [&](const MissionData& held) {
        const bool isOfGroup = held._stepGroupId > 0 && held._stepGroupId == missionData._stepGroupId;
        return held._missionId == missionData._missionId || (isOfGroup && held._step < missionData._step);
    });
    _missionDataList.push_back(missionData);
}

Shared<MissionProgressData> MissionListManager::SetMissionProgress(const MissionProgressData& missionProgressData) {
    if (missionProgressData._missionId <= 0 || !missionProgressData.GetDesignMissionList()) return {};
    auto& held = _missionProgressList[missionProgressData._missionId][missionProgressData._missionListId];
    if (!held) held = MakeShared<MissionProgressData>();
    *held = missionProgressData;
    return held;
}

Shared<MissionProgressData> MissionListManager::UpdateMissionProgress(int missionId, int missionListId, int64_t addVal,
                                                                      bool isFix) {
    auto task = FindTask(missionId, missionListId);
    if (!task || task->_isReward || task->_curValue >= task->GetCap()) return task;
    task->_curValue = std::min(isFix ? std::max(task->_curValue, addVal) : task->_curValue + addVal, task->GetCap());
    task->_progressTime = Util::GetCurrentTime();
    return task;
}

const MissionData* MissionListManager::GetMission(int missionId) const {
    auto found = std::ranges::find(_missionDataList, missionId, &MissionData::_missionId);
    return found == _missionDataList.end() ? nullptr : &*found;
}

const MissionListManager::Tasks* MissionListManager::GetMissionProgressList(int missionId) const {
    return Util::FindValue(_missionProgressList, missionId);
}

Shared<MissionProgressData> MissionListManager::FindTask(int missionId, int missionListId) const {
    auto* tasks = GetMissionProgressList(missionId);
    auto* task = tasks ? Util::FindValue(*tasks, missionListId) : nullptr;
    return task ? *task : nullptr;
}

Shared<MissionProgressData> MissionListManager::GetMissionProgress(int missionId, int missionListId) const {
    auto task = FindTask(missionId, missionListId);
    if (!task) return {};
    auto row = task->GetDesignMissionList();
    if (auto root = row->IsLinkChild() ? FindTask(missionId, row->_linkedMissionList) : nullptr) {
        task->_curValue = root->_curValue;
        task->_progressTime = root->_progressTime;
    }
    return task;
}

int64_t MissionListManager::GetMissionProgressValue(const DesignMissionListData& row) const {
    auto task = row.IsLinkChild() ? FindTask(row._missionId, row._linkedMissionList) : nullptr;
    if (!task) task = FindTask(row._missionId, row._id);
    return task ? task->_curValue : 0;
}

MissionProgressData MissionListManager::GetMissionState(const DesignMissionListData& row) const {
    if (auto held = GetMissionProgress(row._missionId, row._id)) return *held;
    MissionProgressData state(row, Util::GetCurrentTime());
    state._curValue = GetMissionProgressValue(row);
    return state;
}

std::vector<Row<DesignMissionListData>> MissionListManager::GetMissionListFromCriteria(int criteriaType) const {
    std::vector<Row<DesignMissionListData>> rows;
    for (auto& mission : _missionDataList)
        for (auto& row : TasksOf(mission._missionId))
            if (row->_criteriaData._type == criteriaType) rows.push_back(row);
    return rows;
}

int MissionListManager::GetMissionCount(int criteriaType, int condition1) const {
    return static_cast<int>(std::ranges::count(GetMissionListFromCriteria(criteriaType), condition1,
                                               [](auto row) { return row->_criteriaData._condition1(); }));
}

bool MissionListManager::IsMissionOpenTime(int missionListId) const {
    auto row = TableManager::Get<DesignMissionList>().GetData(missionListId);
    auto mission = row ? row->GetDesignMission() : nullptr;
    return mission && mission->IsOpenTime(Util::GetCurrentTime());
}

bool MissionListManager::IsMissionOpenTime(const std::vector<int>& missionListIds) const {
    return std::ranges::all_of(missionListIds, [this](int id) { return IsMissionOpenTime(id); });
}

bool MissionListManager::IsMissionRewardOpen(const DesignMissionListData& row) const {
    return GetMissionProgressValue(row) >= row._criteriaData._value;
}

bool MissionListManager::CheckMissionCompleted(int missionId) const {
    auto& rows = TasksOf(missionId);
    return !rows.empty() && std::ranges::all_of(rows, [&](auto row) {
        auto task = FindTask(missionId, row->_id);
        return task && task->_isReward;
    });
}

bool MissionListManager::HasUnfinishedMission(int buttonType) const {
    const auto now = Util::GetCurrentTime();
    return std::ranges::any_of(_missionDataList, [&](const MissionData& mission) {
        return mission.GetDesignMission()->_location == buttonType && mission.IsOpenTime(now) &&
               !TasksOf(mission._missionId).empty() && !CheckMissionCompleted(mission._missionId);
    });
}

bool MissionListManager::CheckMissionRewardOpen(int buttonType, int eventGroup) const {
    const auto now = Util::GetCurrentTime();
    return std::ranges::any_of(_missionDataList, [&](const MissionData& mission) {
        using enum DesignMissionData::CategoryType;
        auto row = mission.GetDesignMission();
        // A mission that has ended has no tab any more, so the player couldn't clear its mark.
        return row->_category != Special && row->_category != Guild && row->_location == buttonType &&
               row->_eventGroup == eventGroup && mission.IsOpenTime(now) && CheckMissionRewardOpen(row->_id);
    });
}

bool MissionListManager::CheckMissionRewardOpen(int missionId) const {
    return GetMission(missionId) && std::ranges::any_of(TasksOf(missionId), [this](auto row) {
               return GetMissionState(*row).CheckRewardOpen();
           });
}

bool MissionListManager::CheckMissionPersonalNew(int missionId) const {
    for (auto mission : TableManager::Get<DesignMission>().GetMissionList(DesignMissionData::CategoryType::Special)) {
        if (missionId > 0 && mission->_id != missionId) continue;
        auto& rows = TasksOf(mission->_id);
        Row<DesignMissionListData> completion;
        size_t rewarded = 0;
        for (auto row : rows) {
            if (row->_complete == 1) {
                completion = row;
                continue;
            }
            const auto state = GetMissionState(*row);
            if (state.CheckRewardOpen()) return true;
            rewarded += state._isReward;
        }
        if (completion && rewarded + 1 == rows.size() && !GetMissionState(*completion)._isReward) return true;
    }
    return false;
}

bool MissionListManager::CheckDailyMissionList() const {
    const auto now = Util::GetCurrentTime();
    return std::ranges::any_of(_missionDataList, [&](const MissionData& mission) {
        return mission.GetDesignMission()->IsPeriodOver(mission._startDate, now);
    });
}
