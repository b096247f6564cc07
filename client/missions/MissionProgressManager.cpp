#include "client/missions/MissionProgressManager.h"

#include <algorithm>

#include "base/time/GameClock.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/player/Global.h"
#include "client/scenes/MainScene.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/stages/DesignStage.h"

namespace {

MissionListManager& Lists() {
    return MissionListManager::Instance();
}

bool IsInstant(const CriteriaData& criteria) {
    auto row = TableManager::Get<DesignCriteria>().GetData(criteria._type);
    return row && row->_isInstanceApply == 1;
}

// Returns whether progress in a mission counts now. If the player doesn't have the mission yet, it counts only if the
// mission has no per-player schedule.
bool IsCounting(const DesignMissionData& row, DateTime now) {
    auto* held = Lists().GetMission(row._id);
    if (held ? !held->IsOpenTime(now) : row.IsForNewOrReturningUser() || row.HasPersonalTimeLimit()) return false;
    return row.IsOpenTime(now, held ? held->_endDate : MissionData::MinEndDate) && row.CheckCondition();
}

}  // namespace

MissionProgressManager& MissionProgressManager::Instance() {
    static MissionProgressManager manager;
    return manager;
}

void MissionProgressManager::AddMissionProgress(int criteriaType, int64_t addValue, int condition1, int condition2) {
    Count(criteriaType, addValue, condition1, condition2, false);
}

void MissionProgressManager::AddFixMissionProgress(int criteriaType, int64_t curValue, int condition1, int condition2) {
    if (curValue > 0) Count(criteriaType, curValue, condition1, condition2, true);
}

void MissionProgressManager::Count(int criteriaType, int64_t value, int condition1, int condition2, bool isFix) {
    LoadForUser();
    for (auto row : Lists().GetAchievementFromCriteria(criteriaType))
        AddAchievementProgressSingle(row, value, condition1, condition2, isFix);
    for (auto row : Lists().GetMissionListFromCriteria(criteriaType))
        AddMissionProgressSingle(row->_missionId, row->_id, value, condition1, condition2, isFix);
    SpecialMissionManager::Instance().UpdateProgress(criteriaType, condition1, value, isFix);
}

void MissionProgressManager::AddMissionProgressSingle(int missionGroupId, int missionListId, int64_t addValue,
                                                      int condition1, int condition2, bool isFix) {
    LoadForUser();
    auto row = TableManager::Get<DesignMissionList>().GetData(missionListId);
    if (!row || row->_complete == 1 || row->IsLinkChild() || !row->CheckCondition(condition1, condition2)) return;
    const auto now = Util::GetCurrentTime();
    auto mission = TableManager::Get<DesignMission>().GetData(missionGroupId);
    if (!mission || !IsCounting(*mission, now)) return;

    auto task = Lists().GetMissionProgress(missionGroupId, missionListId);
    if (!task) task = Lists().SetMissionProgress({*row, now});
    const MissionProgressData before = *task;
    if (task->_isReward || before._curValue >= task->GetCap() || (isFix && before._curValue >= addValue)) return;

    Lists().UpdateMissionProgress(missionGroupId, missionListId, addValue, isFix);
    _missionProgressReq.Add(task, before, isFix);
    const int64_t target = row->_criteriaData._value;
    if ((before._curValue < target && target <= task->_curValue) || IsInstant(row->_criteriaData)) SendSoon();
}

void MissionProgressManager::AddAchievementProgressSingle(Row<DesignAchievementData> row, int64_t addValue,
                                                          int condition1, int condition2, bool isFix) {
    LoadForUser();
    if (!row || row->_stepGroup < 1 || !row->CheckCondition(condition1, condition2)) return;
    auto held = Lists().GetAchievementWithStepGroup(row->_stepGroup, true);
    if (!held || held->_step != row->_step || held->IsComplete()) return;
    const AchievementData before = *held;
    const bool wasReached = held->IsCondition();
    if (wasReached && row->_category == DesignAchievementData::CategoryType::New7Day) return;
    if (isFix && before._curValue >= addValue) return;

    held->_curValue = isFix ? addValue : before._curValue + addValue;
    held->_lastProgressTime = Util::GetCurrentTime();
    _achievementProgressReq.Add(held, before, isFix);
    const bool isReached = !wasReached && held->IsCondition();
    if (isReached) AnnounceAchievement(*row);
    if (isReached || IsInstant(row->_criteriaData)) SendSoon();
}

void MissionProgressManager::AnnounceAchievement(const DesignAchievementData& row) {
    // Outside the main scene, the toast waits until the player is back there.
    if (!MainScene::Current()) QuickNotice::Instance().Lock();
    if (CheckOpenClearStage(row)) {
        if (row._category != DesignAchievementData::CategoryType::New7Day)
            QuickNotice::Instance().Add(QuickNotice::Achievement, row._id);
        if (Lists().IsNewAchievementReward(MissionListManager::allTabs) && !Global::IsAchievementNew())
            Global::SetAchievementNew(true);
    }
    MainScene::InvokeUpdateNew();
}

bool MissionProgressManager::CheckOpenClearStage(const DesignAchievementData& designAchievement) {
    return designAchievement._openClearStage <= 0 || DesignStage::IsClear(designAchievement._openClearStage);
}

bool MissionProgressManager::IsNextForceReq() const {
    auto isTask = [](auto& entry) { return IsInstant(entry.second.record->GetDesignMissionList()->_criteriaData); };
    auto isStep = [](auto& entry) { return IsInstant(entry.second.record->GetDesignAchievement()->_criteriaData); };
    return std::ranges::any_of(_missionProgressReq.GetEntries(), isTask) ||
           std::ranges::any_of(_achievementProgressReq.GetEntries(), isStep);
}

std::vector<int> MissionProgressManager::MissionIds() const {
    std::vector<int> ids;
    for (auto& mission : Lists().GetMissionList()) ids.push_back(mission._missionId);
    return ids;
}

std::optional<MissionProgress::Progress> MissionProgressManager::GetMissionProgress(int missionId,
                                                                                    int missionListId) const {
    auto task = Lists().GetMissionProgress(missionId, missionListId);
    return task ? std::optional(Progress{task->_curValue, task->_progressTime}) : std::nullopt;
}

std::optional<MissionProgress::Progress> MissionProgressManager::GetAchievement(int stepGroup) const {
    auto held = Lists().GetAchievement(stepGroup);
    return held ? std::optional(Progress{held->_curValue, held->_lastProgressTime}) : std::nullopt;
}

std::vector<DateTime> MissionProgressManager::LoginPassTimes() const {
    auto& passes = SpecialMissionManager::Instance();
    std::vector<DateTime> times;
    for (auto row : passes.GetMissionList(DesignCriteriaData::Login_Day_Count)) {
        auto* pass = passes.GetSpecialMissionGroup(row->_id);
        times.push_back(pass ? pass->_lastUpdateDate : DateTime::MinValue);
    }
    return times;
}

DateTime MissionProgressManager::MissionEnd(int missionId) const {
    auto* mission = Lists().GetMission(missionId);
    return mission ? mission->_endDate : MissionData::MinEndDate;
}

bool MissionProgressManager::IsMissionCompleted(int missionId) const {
    return Lists().CheckMissionCompleted(missionId);
}

std::optional<PlayerFacts::Pass> MissionProgressManager::FindPass(int specialMissionId) const {
    auto* pass = SpecialMissionManager::Instance().GetSpecialMissionGroup(specialMissionId);
    return pass ? std::optional(pass->AsFact()) : std::nullopt;
}
