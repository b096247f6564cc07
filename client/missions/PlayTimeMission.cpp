#include "client/missions/PlayTimeMission.h"

#include "base/time/GameClock.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/MissionRequests.h"
#include "client/player/Global.h"
#include "engine/objects/Time.h"
#include "tables/TableManager.h"

namespace {

constexpr double tickSeconds = 2;
constexpr double retrySeconds = 60;

}  // namespace

void PlayTimeMission::Init() {
    _lastUpdateTime = _lastRetryFixedTime = Time::Now();
    _lastUpdateDailyMissionTime = Util::GetCurrentTime();
    _retryCountByMission = _maxRetryCountByMission;  // the login has already loaded today's missions
}

void PlayTimeMission::Stop() {
    if (HasInstance()) Instance().Object().Destroy();
}

void PlayTimeMission::Update() {
    if (Time::Now() < _lastUpdateTime + tickSeconds) return;
    _lastUpdateTime = Time::Now();
    UpdateDailyMission(Util::GetCurrentTime(), false);
}

void PlayTimeMission::LateUpdate() {
    MissionProgressManager::Instance().Save();
}

void PlayTimeMission::Paused() {
    MissionProgressManager::Instance().ReqNow();
    MissionProgressManager::Instance().Save();
}

void PlayTimeMission::UpdateDailyMission(DateTime now, bool isForce) {
    if (Global::Instance()._User._id <= 0 || !TableManager::IsLoaded()) return;  // the title screen has no missions
    if (!isForce) {
        if (now.Date() != _lastUpdateDailyMissionTime.Date())
            _retryCountByMission = 0;
        else if (_retryCountByMission >= _maxRetryCountByMission || Time::Now() < _lastRetryFixedTime + retrySeconds)
            return;
    }
    auto& lists = MissionListManager::Instance();
    if (lists.CheckDailyMissionList() || lists.CheckDailyAchievementList()) ReqResetDailyMission();
    ++_retryCountByMission;
    _lastRetryFixedTime = Time::Now();
    _lastUpdateDailyMissionTime = now;
}

void PlayTimeMission::ReqResetDailyMission() {
    auto& connector = WebConnector::Instance();
    if (!connector.IsReq<WWWResetDailyMission>()) connector.Add<WWWResetDailyMission>().Req();
}
