#include <algorithm>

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
#include "tables/missions/DesignMission.h"

namespace {

using Answer = MissionProgressManager::Answer;

MissionListManager& Lists() {
    return MissionListManager::Instance();
}

bool IsLoggedIn() {
    return Global::Instance()._User._id > 0;
}

std::string NameOf(int64_t userId) {
    return fmt::format("UnsentProgress{}", userId);
}

// Where the records of tasks and of achievements differ.

int KeyOf(const MissionProgressData& task) {
    return task._missionListId;
}
int KeyOf(const AchievementData& achievement) {
    return achievement._stepGroup;
}

auto& TimeOf(auto& record) {
    if constexpr (requires { record._progressTime; })
        return record._progressTime;
    else
        return record._lastProgressTime;
}

bool HasRow(const MissionProgressData& task) {
    return task.GetDesignMissionList() && task.GetDesignMission();
}
bool HasRow(const AchievementData& achievement) {
    return bool(achievement.GetDesignAchievement());
}

int64_t Capped(const MissionProgressData& task, int64_t value) {
    return task._isReward ? task._curValue : std::min(value, task.GetCap());
}
int64_t Capped(const AchievementData&, int64_t value) {
    return value;
}

// The day or week that it was counted in is over.
bool IsRenewed(const MissionProgressData& counted, DateTime now) {
    return counted.GetDesignMission()->IsPeriodOver(counted._progressTime, now);
}
bool IsRenewed(const AchievementData& counted, DateTime now) {
    return counted._lastProgressTime < now && counted.IsOfEarlierDay(now);
}

Shared<MissionProgressData> Hold(const MissionProgressData& task) {
    return Lists().SetMissionProgress(task);
}
Shared<AchievementData> Hold(const AchievementData& achievement) {
    return Lists().SetAchievement(achievement);
}

// Of a task that repeats, each multiple of the target is one.
void AnnounceTarget(const MissionProgressData& task, int64_t before) {
    const int64_t target = task.GetMaxValue();
    const bool isNew = before < target || (task.IsRepeat() && target > 0 && before / target < task._curValue / target);
    if (task._curValue < target || !isNew) return;
    if (!MainScene::Current()) QuickNotice::Instance().Lock();  // elsewhere the card waits for the main scene
    QuickNotice::Instance().Add(QuickNotice::Mission, task._missionListId);
}
void AnnounceTarget(const AchievementData&, int64_t) {}  // was done when it was counted

// What was kept counts until the server's lists are here. An update may have taken rows away.
template <class Queue>
Queue Held(const Queue& kept) {
    Queue queue;
    for (auto& [key, unsent] : kept) {
        if (!HasRow(*unsent.record)) continue;
        queue[key] = unsent;
        queue[key].record = Hold(*unsent.record);
    }
    return queue;
}

// Reports and claims travel on different channels, so a claim could overtake a report that is on its way. It then
// travels with an empty report instead.
template <class Report>
bool MustFollow(const std::vector<int>& claims) {
    return !claims.empty() && WebConnector::Instance().IsReq<Report>();
}

// A report may have been booked although its answer was lost, and a reward taken off it since. The server's record has
// another time then, and what that report has said does not count again.
int64_t WithUnsent(const auto& record, const auto& unsent, Answer answer) {
    const int64_t counted = unsent.record->_curValue;
    if (answer == Answer::Listed && unsent.isTotal) return std::max(record._curValue, counted);
    const bool isBooked = unsent.sent && TimeOf(record) != unsent.booked;
    return record._curValue + std::max<int64_t>(0, counted - (isBooked ? *unsent.sent : unsent.from));
}

}  // namespace

struct MissionProgressManager::Kept {
    Queue<MissionProgressData> _missions;
    Queue<AchievementData> _achievements;
    SpecialMissionManager::Queue _passes;

    FIELDS(_missions, _achievements, _passes)
};

template <class Request, class Record>
std::vector<Shared<Record>> MissionProgressManager::Due(const Queue<Record>& queue) {
    const bool isUnderWay = WebConnector::Instance().IsReq<Request>();
    std::vector<Shared<Record>> due;
    for (auto& [key, unsent] : queue)
        if (!isUnderWay || unsent.sent != unsent.record->_curValue) due.push_back(unsent.record);
    return due;
}

bool MissionProgressManager::IsRemainProgressQueue() const {
    return !Due<WWWMissionProgress>(_missionProgressReq).empty() ||
           !Due<WWWAchievementProgress>(_achievementProgressReq).empty();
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

void MissionProgressManager::ReqNow() {
    Force();
    UpdateProgress();
}

void MissionProgressManager::Req() {
    if (!IsLoggedIn()) return;
    ReqMissionList();
    ReqAchievement();
    SpecialMissionManager::Instance().Req();
}

void MissionProgressManager::ReqMissionList(const std::vector<int>& rewardSyncList, UIButton* btn) {
    FollowUser();
    for (auto& record : Due<WWWMissionProgress>(_missionProgressReq))
        if (!Lists().IsMissionOpenTime(record->_missionListId)) _missionProgressReq.erase(record->_missionListId);
    Report<WWWMissionProgress, WWWMissionReward>(_missionProgressReq, rewardSyncList, btn);
}

void MissionProgressManager::ReqAchievement(const std::vector<int>& rewardSyncList, UIButton* btn) {
    FollowUser();
    Report<WWWAchievementProgress, WWWAchievementReward>(_achievementProgressReq, rewardSyncList, btn);
}

template <class Request, class Claim, class Record>
void MissionProgressManager::Report(Queue<Record>& queue, const std::vector<int>& claims, UIButton* btn) {
    const auto due = Due<Request>(queue);
    if (due.empty() && !MustFollow<Request>(claims)) return Claim::Claim(claims, btn);

    auto& request = WebConnector::Instance().Add<Request>();
    auto& report = request.GetReq();
    for (auto& record : due) {
        report.AddMissionProgressData(*record);
        queue.at(KeyOf(*record)).sent = record->_curValue;
    }
    if (!claims.empty()) report.rewardSyncList = claims;
    if (btn) request.BtnLock(*btn);
    request.Req();
}

void MissionProgressManager::Confirm(const MissionProgressReq& report, const std::vector<MissionProgressData>& booked) {
    Confirm(_missionProgressReq, report._missionIdList, report._missionCurValueList, booked);
}

void MissionProgressManager::Confirm(const AchievementProgressReq& report, const std::vector<AchievementData>& booked) {
    Confirm(_achievementProgressReq, report._groupList, report._curValueList, booked);
}

template <class Record>
void MissionProgressManager::Confirm(Queue<Record>& queue, const std::vector<int>& keys,
                                     const std::vector<int64_t>& values, const std::vector<Record>& booked) {
    FollowUser();
    for (size_t i = 0; i < keys.size(); ++i) {
        auto waiting = queue.find(keys[i]);
        if (waiting == queue.end()) continue;
        auto& unsent = waiting->second;
        const bool isAll = unsent.record->_curValue <= values[i];
        auto record = std::ranges::find(booked, keys[i], [](auto& each) { return KeyOf(each); });
        if (record != booked.end()) {
            AnnounceTarget(*record, unsent.from);
            unsent.from = record->_curValue;
            unsent.booked = TimeOf(*record);
            if (isAll) Hold(*record);
        }
        if (unsent.sent == values[i]) unsent.sent.reset();
        if (isAll) queue.erase(waiting);  // also what the server no longer counts
    }
}

void MissionProgressManager::TakeOver(const MissionProgressData& record, Answer answer) {
    FollowUser();
    Merge(_missionProgressReq, record, answer);
}

void MissionProgressManager::TakeOver(const AchievementData& record, Answer answer) {
    FollowUser();
    Merge(_achievementProgressReq, record, answer);
}

template <class Record>
void MissionProgressManager::Merge(Queue<Record>& queue, const Record& record, Answer answer) {
    if (!HasRow(record)) return;
    auto merged = record;
    bool isTotal = false;
    if (auto waiting = queue.find(KeyOf(record)); waiting != queue.end()) {
        auto& unsent = waiting->second;
        if (answer == Answer::Rewarded || !IsRenewed(*unsent.record, TimeOf(record))) {
            merged._curValue = Capped(record, WithUnsent(record, unsent, answer));
            TimeOf(merged) = TimeOf(*unsent.record);
            isTotal = unsent.isTotal;
        }
        queue.erase(waiting);
    }
    auto held = Hold(merged);
    if (merged._curValue > record._curValue)
        queue[KeyOf(record)] = {held, record._curValue, TimeOf(record), isTotal, std::nullopt};
}

void MissionProgressManager::TakeOver(const std::vector<AchievementData>& listed) {
    FollowUser();
    auto records = listed;
    // One that was never reported is not listed: for the server it has stood at nothing since midnight.
    for (auto& [stepGroup, unsent] : _achievementProgressReq) {
        if (std::ranges::count(listed, stepGroup, &AchievementData::_stepGroup) > 0) continue;
        unsent.sent.reset();
        records.emplace_back(*unsent.record->GetDesignAchievement(), Util::GetCurrentDayAtMidnight());
    }
    for (auto& record : records) TakeOver(record, Answer::Listed);
}

void MissionProgressManager::Clear() {
    *this = {};
    SpecialMissionManager::Instance().Clear();
    SpecialMissionManager::Instance().SetQueue({});
}

void MissionProgressManager::Leave() {
    Keep();
    *this = {};
    SpecialMissionManager::Instance().SetQueue({});
}

void MissionProgressManager::FollowUser() {
    _isChanged = true;  // who comes here is about to count or to send
    const int64_t userId = Global::Instance()._User._id;
    if (userId <= 0 || userId == _userId) return;
    Leave();
    _userId = userId;
    Load();
}

void MissionProgressManager::Keep() {
    if (!std::exchange(_isChanged, false) || _userId <= 0) return;
    Option::Save(NameOf(_userId),
                 Kept{_missionProgressReq, _achievementProgressReq, SpecialMissionManager::Instance().GetQueue()});
}

void MissionProgressManager::Load() {
    Kept kept;
    try {
        if (auto stored = Option::Load<Kept>(NameOf(_userId))) kept = *stored;
    } catch (const std::exception& error) {
        Log::Error(fmt::format("The progress of the last session cannot be read: {}", error.what()));
    }
    _missionProgressReq = Held(kept._missions);
    _achievementProgressReq = Held(kept._achievements);
    SpecialMissionManager::Instance().SetQueue(std::move(kept._passes));
}
