#include "client/missions/MissionProgressManager.h"

#include <algorithm>

#include "base/time/GameClock.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/player/Global.h"
#include "client/scenes/MainScene.h"
#include "engine/objects/Time.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/stages/DesignStage.h"

namespace {

using Answer = MissionProgressManager::Answer;

MissionListManager& Lists() {
    return MissionListManager::Instance();
}

bool IsLoggedIn() {
    return Global::Instance()._User._id > 0;
}

bool IsInstant(const CriteriaData& criteria) {
    auto row = TableManager::Get<DesignCriteria>().GetData(criteria._type);
    return row && row->_isInstanceApply == 1;
}

// One that the player does not hold counts only if it needs no start of his own.
bool IsCounting(const DesignMissionData& row, DateTime now) {
    auto* held = Lists().GetMission(row._id);
    if (held ? !held->IsOpenTime(now) : row.IsForKindOfUser() || row.HasOwnClock()) return false;
    return row.IsOpenTime(now, held ? held->_endDate : MissionData::MinEndDate) && row.CheckCondition();
}

// Reports and claims travel on different channels, so a claim could overtake a report that is on its way. It then
// travels with an empty report instead.
template <class Report>
bool MustFollow(const std::vector<int>& claims) {
    return !claims.empty() && WebConnector::Instance().IsReq<Report>();
}

// A reward may have taken something off the server's value; what was counted since comes on top of the rest.
int64_t WithUnsent(int64_t serverValue, const auto& unsent, Answer answer) {
    const int64_t counted = unsent.record->_curValue;
    return answer == Answer::Rewarded ? serverValue + counted - unsent.from : std::max(serverValue, counted);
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
    FollowUser();
    for (auto row : Lists().GetAchievementFromCriteria(criteriaType))
        AddAchievementProgressSingle(row, value, condition1, condition2, isFix);
    for (auto row : Lists().GetMissionListFromCriteria(criteriaType))
        AddMissionProgressSingle(row->_missionId, row->_id, value, condition1, condition2, isFix);
    SpecialMissionManager::Instance().UpdateProgress(criteriaType, condition1, value, isFix);
}

void MissionProgressManager::AddMissionProgressSingle(int missionGroupId, int missionListId, int64_t addValue,
                                                      int condition1, int condition2, bool isFix) {
    FollowUser();
    auto row = TableManager::Get<DesignMissionList>().GetData(missionListId);
    if (!row || row->_complete == 1 || row->IsLinkChild() || !row->CheckCondition(condition1, condition2)) return;
    const auto now = Util::GetCurrentTime();
    auto mission = TableManager::Get<DesignMission>().GetData(missionGroupId);
    if (!mission || !IsCounting(*mission, now)) return;

    auto task = Lists().GetMissionProgress(missionGroupId, missionListId);
    if (!task) task = Lists().SetMissionProgress({*row, now});
    const int64_t before = task->_curValue;
    if (task->_isReward || before >= task->GetCap() || (isFix && before >= addValue)) return;

    Lists().UpdateMissionProgress(missionGroupId, missionListId, addValue, isFix);
    _missionProgressReq.try_emplace(missionListId, task, before).first->second.record = task;
    const int64_t target = row->_criteriaData._value;
    if ((before < target && target <= task->_curValue) || IsInstant(row->_criteriaData)) Force();
}

void MissionProgressManager::AddAchievementProgressSingle(Row<DesignAchievementData> row, int64_t addValue,
                                                          int condition1, int condition2, bool isFix) {
    FollowUser();
    if (!row || row->_stepGroup < 1 || !row->CheckCondition(condition1, condition2)) return;
    auto held = Lists().GetAchievementWithStepGroup(row->_stepGroup, true);
    if (!held || held->_step != row->_step || held->IsComplete()) return;
    const int64_t before = held->_curValue;
    const bool wasReached = held->IsCondition();
    if (wasReached && row->_category == DesignAchievementData::CategoryType::New7Day) return;
    if (isFix && before >= addValue) return;

    held->_curValue = isFix ? addValue : before + addValue;
    held->_lastProgressTime = Util::GetCurrentTime();
    _achievementProgressReq.try_emplace(row->_stepGroup, held, before).first->second.record = held;
    const bool isReached = !wasReached && held->IsCondition();
    if (isReached) AnnounceAchievement(*row);
    if (isReached || IsInstant(row->_criteriaData)) Force();
}

void MissionProgressManager::AnnounceAchievement(const DesignAchievementData& row) {
    // Elsewhere the toast waits for the main scene.
    if (!MainScene::Current()) QuickNotice::Instance().Lock();
    if (CheckOpenClearStage(row)) {
        if (row._category != DesignAchievementData::CategoryType::New7Day)
            QuickNotice::Instance().Add(QuickNotice::Achievement, row._id);
        if (Lists().IsNewAchievementReward(MissionListManager::AllTabs) && !Global::IsAchievementNew())
            Global::SetAchievementNew(true);
    }
    MainScene::InvokeUpdateNew();
}

bool MissionProgressManager::CheckOpenClearStage(const DesignAchievementData& designAchievement) {
    return designAchievement._openClearStage <= 0 || DesignStage::IsClear(designAchievement._openClearStage);
}

void MissionProgressManager::UpdateProgress() {
    // A total that was counted before a reward was taken off it would earn that reward again.
    if (!IsLoggedIn() || WWWMissionReward::IsClaiming() || WWWAchievementReward::IsClaiming()) return;
    const double now = Time::RealNow();
    if (!_nextReqTime) _nextReqTime = now + delaySecond;
    if (!std::exchange(_isForce, false) && now < *_nextReqTime) return;
    _nextReqTime = now + delaySecond;
    if (IsRemainProgressQueue()) Req();
}

bool MissionProgressManager::IsNextForceReq() const {
    auto isTask = [](auto& entry) { return IsInstant(entry.second.record->GetDesignMissionList()->_criteriaData); };
    auto isStep = [](auto& entry) { return IsInstant(entry.second.record->GetDesignAchievement()->_criteriaData); };
    return std::ranges::any_of(_missionProgressReq, isTask) || std::ranges::any_of(_achievementProgressReq, isStep);
}

void MissionProgressManager::Req() {
    if (!IsLoggedIn()) return Clear();
    ReqMissionList();
    ReqAchievement();
    SpecialMissionManager::Instance().Req();
}

void MissionProgressManager::Clear() {
    *this = {};
    SpecialMissionManager::Instance().Clear();
    SpecialMissionManager::Instance().DropQueue();
}

void MissionProgressManager::FollowUser() {
    const int64_t userId = Global::Instance()._User._id;
    if (userId <= 0 || std::exchange(_userId, userId) == userId) return;
    _missionProgressReq.clear();
    _achievementProgressReq.clear();
    SpecialMissionManager::Instance().DropQueue();
}

void MissionProgressManager::ReqMissionList(const std::vector<int>& rewardSyncList, UIButton* btn) {
    FollowUser();
    if (_missionProgressReq.empty() && !MustFollow<WWWMissionProgress>(rewardSyncList))
        return WWWMissionReward::Claim(rewardSyncList, btn);

    auto& request = WebConnector::Instance().Add<WWWMissionProgress>();
    auto& report = request.GetReq();
    for (auto& [missionListId, unsent] : std::exchange(_missionProgressReq, {}))
        if (Lists().IsMissionOpenTime(missionListId)) report.AddMissionProgressData(*unsent.record);
    if (!rewardSyncList.empty()) report.rewardSyncList = rewardSyncList;
    if (btn) request.BtnLock(*btn);
    request.Req();
}

void MissionProgressManager::ReqAchievement(const std::vector<int>& rewardSyncList, UIButton* btn) {
    FollowUser();
    if (_achievementProgressReq.empty() && !MustFollow<WWWAchievementProgress>(rewardSyncList))
        return WWWAchievementReward::Claim(rewardSyncList, btn);

    auto& request = WebConnector::Instance().Add<WWWAchievementProgress>();
    auto& report = request.GetReq();
    for (auto& [stepGroup, unsent] : std::exchange(_achievementProgressReq, {}))
        report.AddMissionProgressData(*unsent.record);
    if (!rewardSyncList.empty()) report.rewardSyncList = rewardSyncList;
    if (btn) request.BtnLock(*btn);
    request.Req();
}

// A record that starts anew, and that the server has touched after the player last counted, was renewed.
void MissionProgressManager::TakeOver(const MissionProgressData& record, Answer answer) {
    FollowUser();
    auto waiting = _missionProgressReq.find(record._missionListId);
    auto merged = record;
    if (waiting != _missionProgressReq.end()) {
        auto& unsent = waiting->second;
        const bool isRenewed = answer == Answer::Listed && record._progressTime >= unsent.record->_progressTime &&
                               record.GetDesignMission()->_replay != DesignMissionData::ReplayType::None;
        if (!isRenewed && !record._isReward) {
            merged._curValue = std::min(WithUnsent(record._curValue, unsent, answer), record.GetCap());
            merged._progressTime = unsent.record->_progressTime;
        }
        _missionProgressReq.erase(waiting);
    }
    auto held = Lists().SetMissionProgress(merged);
    if (merged._curValue > record._curValue) _missionProgressReq[record._missionListId] = {held, record._curValue};
}

void MissionProgressManager::TakeOver(const AchievementData& record, Answer answer) {
    FollowUser();
    if (!record.GetDesignAchievement()) return;
    auto waiting = _achievementProgressReq.find(record._stepGroup);
    auto merged = record;
    if (waiting != _achievementProgressReq.end()) {
        auto& unsent = waiting->second;
        const bool isRenewed = answer == Answer::Listed && record.GetDesignAchievement()->_replay > 0 &&
                               record._lastProgressTime >= unsent.record->_lastProgressTime;
        if (!isRenewed) {
            merged._curValue = WithUnsent(record._curValue, unsent, answer);
            merged._lastProgressTime = unsent.record->_lastProgressTime;
        }
        _achievementProgressReq.erase(waiting);
    }
    auto held = Lists().SetAchievement(merged);
    if (merged._curValue > record._curValue) _achievementProgressReq[record._stepGroup] = {held, record._curValue};
}

void MissionProgressManager::TakeOver(const std::vector<AchievementData>& listed) {
    FollowUser();
    auto records = listed;
    // One that was never reported is not listed: for the server it has stood at nothing since midnight.
    for (auto& [stepGroup, unsent] : _achievementProgressReq)
        if (std::ranges::count(listed, stepGroup, &AchievementData::_stepGroup) == 0)
            records.emplace_back(*unsent.record->GetDesignAchievement(), Util::GetCurrentDayAtMidnight());
    for (auto& record : records) TakeOver(record, Answer::Listed);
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
