#include <algorithm>

#include "base/FindValue.h"
#include "base/Log.h"
#include "client/core/Option.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/player/Global.h"
#include "client/scenes/MainScene.h"
#include "engine/objects/Time.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"

namespace {

MissionListManager& Lists() {
    return MissionListManager::Instance();
}

bool IsLoggedIn() {
    return Global::Instance()._User._id > 0;
}

std::string OptionOf(int64_t userId) {
    return fmt::format("UnsentProgress{}", userId);
}

// For a repeating task, each multiple of the target counts as a new target.
void AnnounceTarget(const MissionProgressData& task, int64_t before) {
    const int64_t target = task.GetMaxValue();
    const bool isNew = before < target || (task.IsRepeat() && target > 0 && before / target < task._curValue / target);
    if (task._curValue < target || !isNew) return;
    if (!MainScene::Current()) QuickNotice::Instance().Lock();  // outside the main scene, the notice waits
    QuickNotice::Instance().Add(QuickNotice::Mission, task._missionListId);
}

template <class Request>
bool IsUnderWay() {
    return WebConnector::Instance().IsReq<Request>();
}

// Lists under way may be older than a report that is answered in the meantime.
bool AreListsUnderWay() {
    return IsUnderWay<WWWGetMission>() || IsUnderWay<WWWResetDailyMission>();
}

}  // namespace

// The progress as it is stored on the device.
struct MissionProgressManager::Saved {
    UnsentProgress<MissionProgressData>::Entries _missions;
    UnsentProgress<AchievementData>::Entries _achievements;
    SpecialMissionManager::Queue _passes;

    FIELDS(_missions, _achievements, _passes)
};

bool MissionProgressManager::IsRemainProgressQueue() const {
    return !_missionProgressReq.GetDue(IsUnderWay<WWWMissionProgress>()).empty() ||
           !_achievementProgressReq.GetDue(IsUnderWay<WWWAchievementProgress>()).empty();
}

void MissionProgressManager::UpdateProgress() {
    // Claiming a reward deducts its target from the count. A total from before the claim would earn the reward again.
    if (!IsLoggedIn() || WWWMissionReward::IsClaiming() || WWWAchievementReward::IsClaiming()) return;
    if (AreListsUnderWay()) return;  // the response would be ignored
    const double now = Time::RealNow();
    if (!_nextReqTime) _nextReqTime = now + delaySecond;
    if (!std::exchange(_isForce, false) && now < *_nextReqTime) return;
    _nextReqTime = now + delaySecond;
    if (IsRemainProgressQueue()) Req();
}

void MissionProgressManager::ReqNow() {
    SendSoon();
    UpdateProgress();
}

void MissionProgressManager::Req() {
    if (!IsLoggedIn()) return;
    ReqMissionList();
    ReqAchievement();
    SpecialMissionManager::Instance().Req();
}

void MissionProgressManager::ReqMissionList(const std::vector<int>& rewardSyncList, UIButton* btn) {
    LoadForUser();
    for (auto& task : _missionProgressReq.GetDue(IsUnderWay<WWWMissionProgress>()))
        if (!Lists().IsMissionOpenTime(task->_missionListId)) _missionProgressReq.Remove(task->_missionListId);
    Report<WWWMissionProgress, WWWMissionReward>(_missionProgressReq, rewardSyncList, btn);
}

void MissionProgressManager::ReqAchievement(const std::vector<int>& rewardSyncList, UIButton* btn) {
    LoadForUser();
    Report<WWWAchievementProgress, WWWAchievementReward>(_achievementProgressReq, rewardSyncList, btn);
}

template <class Request, class Claim, class Record>
void MissionProgressManager::Report(const UnsentProgress<Record>& progress, const std::vector<int>& claims,
                                    UIButton* btn) {
    const bool isUnderWay = IsUnderWay<Request>();
    const auto due = progress.GetDue(isUnderWay);
    // Reports and claims use different channels, so a claim could overtake a report that is under way. In that case the
    // claim is sent with an empty report instead.
    if (due.empty() && (claims.empty() || !isUnderWay)) return Claim::Claim(claims, btn);

    auto& request = WebConnector::Instance().Add<Request>();
    auto& report = request.GetReq();
    for (auto& record : due) report.AddMissionProgressData(*record);
    if (!claims.empty()) report.rewardSyncList = claims;
    if (btn) request.BtnLock(*btn);
    request.Req();
}

void MissionProgressManager::MarkSent(const MissionProgressReq& report) {
    LoadForUser();
    _missionProgressReq.MarkSent(report._missionIdList, report._missionCurValueList);
}

void MissionProgressManager::MarkSent(const AchievementProgressReq& report) {
    LoadForUser();
    _achievementProgressReq.MarkSent(report._groupList, report._curValueList);
}

void MissionProgressManager::Confirm(const MissionProgressReq& report, const std::vector<MissionProgressData>& booked) {
    LoadForUser();
    if (AreListsUnderWay()) return SendSoon();  // merging the lists shows whether they include this report
    AnnounceTargets(booked);
    _missionProgressReq.Confirm(report._missionIdList, report._missionCurValueList, booked);
}

void MissionProgressManager::Confirm(const AchievementProgressReq& report, const std::vector<AchievementData>& booked) {
    LoadForUser();
    if (AreListsUnderWay()) return SendSoon();
    _achievementProgressReq.Confirm(report._groupList, report._curValueList, booked);
}

void MissionProgressManager::AnnounceTargets(const std::vector<MissionProgressData>& booked) const {
    for (auto& task : booked)
        if (auto* unsent = Util::FindValue(_missionProgressReq.GetEntries(), task._missionListId))
            AnnounceTarget(task, unsent->from);
}

void MissionProgressManager::MergeListed(const std::vector<MissionProgressData>& tasks,
                                         const std::vector<AchievementData>& achievements) {
    LoadForUser();
    AnnounceTargets(tasks);
    _missionProgressReq.MergeList(tasks);
    _achievementProgressReq.MergeList(achievements);
}

void MissionProgressManager::MergeRewarded(const MissionProgressData& task) {
    LoadForUser();
    _missionProgressReq.Merge(task, ServerSays::Rewarded);
}

void MissionProgressManager::MergeRewarded(const AchievementData& achievement) {
    LoadForUser();
    _achievementProgressReq.Merge(achievement, ServerSays::Rewarded);
}

void MissionProgressManager::Clear() {
    *this = {};
    SpecialMissionManager::Instance().Clear();
    SpecialMissionManager::Instance().SetQueue({});
}

void MissionProgressManager::LogOut() {
    Save();
    *this = {};
    SpecialMissionManager::Instance().SetQueue({});
}

void MissionProgressManager::Save() {
    if (!std::exchange(_isChanged, false) || _userId <= 0) return;
    Option::Save(OptionOf(_userId), Saved{_missionProgressReq.GetEntries(), _achievementProgressReq.GetEntries(),
                                          SpecialMissionManager::Instance().GetQueue()});
}

void MissionProgressManager::LoadForUser() {
    _isChanged = true;  // the caller is about to count or send something
    const int64_t userId = Global::Instance()._User._id;
    if (userId <= 0 || userId == _userId) return;
    LogOut();
    _userId = userId;
    Saved saved;
    try {
        if (auto stored = Option::Load<Saved>(OptionOf(_userId))) saved = *stored;
    } catch (const std::exception& error) {
        Log::Error(fmt::format("The progress of the last session cannot be read: {}", error.what()));
    }
    _missionProgressReq.Restore(saved._missions);
    _achievementProgressReq.Restore(saved._achievements);
    SpecialMissionManager::Instance().SetQueue(std::move(saved._passes));
}
