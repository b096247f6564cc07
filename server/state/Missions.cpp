#include "server/state/Missions.h"

#include <algorithm>

#include "protocol/missions/AchievementData.h"
#include "protocol/progress/ShopRecord.h"
#include "rules/Passes.h"
#include "server/state/StoredRecords.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignShop.h"

namespace {

// Returns when a mission or pass that the player starts at `start` ends for them. 1970 if the row has no personal time
// limit.
DateTime EndOf(const auto& row, DateTime start) {
    if (!row.HasPersonalTimeLimit()) return DateTime::UnixEpoch;
    const DateTime end = row.GetPersonalEnd(start);
    return row._forcedEnd == 1 ? std::min(end, row._endDate) : end;
}

bool IsForReturning(const PlayerCondition& row) {
    return row._conditionType == PlayerCondition::ConditionType::ReturnUser;
}

SpecialMissionGroupData NewPass(const DesignSpecialMissionData& row, DateTime start) {
    return {._specialMissionId = row._id, ._endDate = EndOf(row, start)};
}

// Missions for returning players start again each time the player returns, unless the last ones were still open at that
// login.
bool ShouldStart(const Player& player, const DesignMissionData& row) {
    const auto held = player.Find<MissionData>(row._id);
    return !held || (IsForReturning(row) && !held->IsOpenTime(player.LastConnectTime()));
}

void StartWhatIsDue(Visit& visit) {
    auto& table = TableManager::Get<DesignMission>();
    auto due = table.GetMissionListAtLogin(visit.now);
    for (auto row : table.GetMissionList())
        if (!row->HasPersonalTimeLimit() && row->CheckCondition() && row->IsForUser(visit.now)) due.push_back(row);
    for (auto row : due)
        if (ShouldStart(visit.player, *row) && row->IsPreviousStepCompleted()) Missions::Start(visit, *row);
}

// Returns whether the player's pass was bought before it started. That is only possible if the clock was wrong at one
// of these times. In this case, changes the date of the purchase to now.
bool TakeEarlyPurchase(Visit& visit, const DesignSpecialMissionData& row, const SpecialMissionGroupData& pass) {
    const auto product = TableManager::Get<DesignShop>().GetDataForSpecialMission(row._id);
    auto bought = product && pass._isPremium ? visit.player.Find<ShopRecord>(product->_id) : std::nullopt;
    if (!bought || EndOf(row, bought->_updateTime) >= pass._endDate) return false;
    bought->_updateTime = visit.now;
    visit.player.Put(product->_id, *bought);
    return true;
}

// Starts a pass, unless the player already has it. A returning player's pass starts again, like their missions.
void StartPass(Visit& visit, const DesignSpecialMissionData& row) {
    auto& player = visit.player;
    const auto held = player.Find<SpecialMissionGroupData>(row._id);
    const bool isPaid = held && TakeEarlyPurchase(visit, row, *held);
    if (held && (!IsForReturning(row) || Passes::IsOpenTime(row, &*held, player.LastConnectTime()))) return;
    auto pass = NewPass(row, visit.now);
    pass._isPremium = isPaid;
    const auto former = Missions::Exchange(visit, {pass});
    if (held) player.Put(player.LastKey<FormerPass>() + 1, former);
}

bool IsComplete(const Player& player, const DesignSpecialMissionData& row) {
    return std::ranges::all_of(row._criteriaValue, [&](int value) {
        return player.Has<SpecialMissionRewardData>(Missions::KeyOf(SpecialMissionRewardData{row._id, value, false})) &&
               player.Has<SpecialMissionRewardData>(Missions::KeyOf(SpecialMissionRewardData{row._id, value, true}));
    });
}

}  // namespace

void Missions::StartAtLogin(Visit& visit) {
    StartWhatIsDue(visit);
    for (auto row : TableManager::Get<DesignSpecialMission>().GetMissionListAtLogin(visit.now, false, false, false))
        if (row->IsForNewOrReturningUser()) StartPass(visit, *row);
}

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
    mission._endDate = EndOf(row, visit.now);
    visit.player.Put(row._id, mission);
    for (auto task : TableManager::Get<DesignMissionList>().GetMissionListWithMissionId(row._id))
        visit.player.Put(task->_id, MissionProgressData(*task, visit.now));
    return mission;
}

MissionProgressData Missions::TaskOf(Visit& visit, const DesignMissionListData& row) {
    return visit.player.Find<MissionProgressData>(row._id).value_or(MissionProgressData(row, visit.now));
}

SpecialMissionGroupData Missions::PassOf(Visit& visit, const DesignSpecialMissionData& row) {
    return visit.player.Find<SpecialMissionGroupData>(row._id).value_or(NewPass(row, visit.now));
}

FormerPass Missions::Exchange(Visit& visit, const FormerPass& pass) {
    auto& player = visit.player;
    const int id = pass._pass._specialMissionId;
    FormerPass former{player.Find<SpecialMissionGroupData>(id).value_or(SpecialMissionGroupData())};
    for (auto& reward : player.All<SpecialMissionRewardData>()) {
        if (reward._specialMissionId != id) continue;
        former._rewards.push_back(reward);
        player.Erase<SpecialMissionRewardData>(KeyOf(reward));
    }
    player.Put(id, pass._pass);
    for (auto& reward : pass._rewards) player.Put(KeyOf(reward), reward);
    return former;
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
