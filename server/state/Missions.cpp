#include "server/state/Missions.h"

#include <algorithm>

#include "base/time/GameClock.h"
#include "protocol/missions/AchievementData.h"
#include "rules/Passes.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignSpecialMission.h"

namespace {

// The end of what a row gives a player who starts now; 1970 when it has no clock of his own.
DateTime OwnEnd(const auto& row, DateTime now) {
    if (!row.HasOwnClock()) return DateTime::UnixEpoch;
    const DateTime end = row.GetOwnEnd(now);
    return row._forcedEnd == 1 ? std::min(end, row._endDate) : end;
}

void StartWhatIsDue(Visit& visit) {
    auto& table = TableManager::Get<DesignMission>();
    auto due = table.GetMissionListAtLogin(visit.now);
    for (auto row : table.GetMissionList())
        if (!row->HasOwnClock() && row->CheckCondition() && row->IsForUser(visit.now)) due.push_back(row);
    for (auto row : due)
        if (!visit.player.Has<MissionData>(row->_id) && row->FollowsItsStep()) Missions::Start(visit, *row);
}

bool IsComplete(const Player& player, const DesignSpecialMissionData& row) {
    return std::ranges::all_of(row._criteriaValue, [&](int value) {
        return player.Has<SpecialMissionRewardData>(Missions::KeyOf(SpecialMissionRewardData{row._id, value, false})) &&
               player.Has<SpecialMissionRewardData>(Missions::KeyOf(SpecialMissionRewardData{row._id, value, true}));
    });
}

}  // namespace

void Missions::Renew(Visit& visit) {
    auto& player = visit.player;
    for (auto& mission : player.All<MissionData>())
        if (mission.GetDesignMission() && IsPeriodOver(mission, visit.now)) Start(visit, *mission.GetDesignMission());
    for (auto& achievement : player.All<AchievementData>()) {
        if (!achievement.GetDesignAchievement() || !achievement.IsOfEarlierDay(visit.now)) continue;
        auto first = TableManager::Get<DesignAchievement>().GetStep(achievement._stepGroup, 1);
        player.Put(achievement._stepGroup, AchievementData(*first, visit.now));
    }
    StartWhatIsDue(visit);
}

bool Missions::IsPeriodOver(const MissionData& mission, DateTime now) {
    return mission.GetDesignMission()->IsPeriodOver(mission._startDate, now);
}

MissionData Missions::Start(Visit& visit, const DesignMissionData& row) {
    MissionData mission(row, visit.now);
    mission._endDate = OwnEnd(row, visit.now);
    visit.player.Put(row._id, mission);
    for (auto task : TableManager::Get<DesignMissionList>().GetMissionListWithMissionId(row._id))
        visit.player.Put(task->_id, MissionProgressData(*task, visit.now));
    return mission;
}

MissionProgressData Missions::TaskOf(Visit& visit, const DesignMissionListData& row) {
    return visit.player.Find<MissionProgressData>(row._id).value_or(MissionProgressData(row, visit.now));
}

SpecialMissionGroupData Missions::PassOf(Visit& visit, const DesignSpecialMissionData& row) {
    return visit.player.Find<SpecialMissionGroupData>(row._id).value_or(
        SpecialMissionGroupData{._specialMissionId = row._id, ._endDate = OwnEnd(row, visit.now)});
}

bool Missions::IsShown(Visit& visit, const DesignSpecialMissionData& row) {
    const auto pass = visit.player.Find<SpecialMissionGroupData>(row._id);
    const bool isGroupComplete =
        row.isHideBeforeComplete && std::ranges::any_of(TableManager::Get<DesignSpecialMission>().GetGroup(row._group),
                                                        [&](auto other) { return IsComplete(visit.player, *other); });
    return Passes::IsShown(row, pass ? &*pass : nullptr, isGroupComplete, visit.now);
}

int64_t Missions::KeyOf(const SpecialMissionRewardData& reward) {
    return (int64_t{reward._specialMissionId} << 32) + int64_t{reward._criteriaValue} * 2 + reward._isPremium;
}

int64_t Missions::KeyOf(const Registration& registration) {
    return (int64_t{registration._type} << 32) + registration._designId;
}
