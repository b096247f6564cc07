#include "protocol/requests/MissionRecords.h"

#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Lists.h"
#include "server/state/Missions.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"

namespace {

const DesignMissionList& Tasks() {
    return TableManager::Get<DesignMissionList>();
}

template <class Req, class Ack>
void ListMissions(Visit& visit, const Req&, Ack& answer) {
    Missions::Renew(visit);
    answer._listData = visit.player.All<MissionData>();
    std::erase_if(answer._listData, [&](const MissionData& mission) {
        auto next = TableManager::Get<DesignMission>().GetNextStep(mission._missionId);
        return next && visit.player.Has<MissionData>(next->_id);
    });
    answer._listProgressData = visit.player.All<MissionProgressData>();
    answer._achievementList = visit.player.All<AchievementData>();
}

// Returns the mission of a task, if the player has it and it's open.
std::optional<MissionData> OpenMissionOf(Visit& visit, Row<DesignMissionListData> task) {
    if (!task || !task->GetDesignMission()) return {};
    auto mission = visit.player.Find<MissionData>(task->_missionId);
    return mission && mission->IsOpenTime(visit.now) ? mission : std::nullopt;
}

void MissionProgress(Visit& visit, const MissionProgressReq& request, MissionProgressAck& answer) {
    for (auto [id, value] : Lists::Pairs(request._missionIdList, request._missionCurValueList)) {
        auto row = Tasks().GetData(id);
        auto mission = OpenMissionOf(visit, row);
        if (!mission || Missions::IsPeriodOver(*mission, visit.now) || row->IsLinkChild() || row->_complete == 1)
            continue;
        auto task = Missions::TaskOf(visit, *row);
        if (task._isReward) continue;
        value = std::min({value, task.GetCap(), Missions::maxProgress});
        if (value > task._curValue) {
            task._curValue = value;
            task._progressTime = visit.now;
            visit.player.Put(id, task);
        }
        answer._missionDataList.push_back(task);
    }
}

// Marks the task's reward as taken, and returns how many times it's due.
int64_t Take(MissionProgressData& task) {
    const bool isRepeated = task.IsRepeat() && task.GetMaxValue() > 0 && !task.GetDesignMissionList()->IsLinkChild();
    const int64_t times = isRepeated ? task._curValue / task.GetMaxValue() : 1;
    if (isRepeated) task._curValue %= task.GetMaxValue();
    task._rewardCount += times;
    task._isReward = !isRepeated || task.GetCap() <= 0;
    return times;
}

// Updates the task for completing a whole mission. Its progress is the number of the mission's other tasks whose reward
// has been taken.
void CountCompletion(Visit& visit, int missionId, std::vector<MissionProgressData>& changed) {
    auto& rows = Tasks().GetMissionListWithMissionId(missionId);
    const auto taken = std::ranges::count_if(
        rows, [&](auto row) { return row->_complete != 1 && Missions::TaskOf(visit, *row)._isReward; });
    for (auto row : rows) {
        if (row->_complete != 1) continue;
        auto completion = Missions::TaskOf(visit, *row);
        if (std::exchange(completion._curValue, taken) == taken) continue;
        visit.player.Put(row->_id, completion);
        changed.push_back(completion);
    }
}

void MissionReward(Visit& visit, const MissionRewardReq& request, MissionRewardAck& answer) {
    for (int id : Lists::Distinct(request._missionIdList)) {
        auto row = RequireValid(Tasks().GetData(id));
        Require(OpenMissionOf(visit, row));
        auto task = Missions::TaskOf(visit, *row);
        if (row->IsLinkChild())
            task._curValue = Missions::TaskOf(visit, *Tasks().GetData(row->_linkedMissionList))._curValue;
        Require(task.CheckRewardOpen());

        answer._rewardList.push_back({row->_rewardItemType, row->_rewardItemValue * Take(task)});
        visit.player.Put(id, task);
        answer._missionDataList.push_back(task);
        CountCompletion(visit, row->_missionId, answer._missionDataList);
    }
    visit.player.Mail(answer._rewardList, MailRow::Reward);
    answer._rewardList = ItemReward::Summed(answer._rewardList);  // for the window that shows the rewards
}

void AchievementProgress(Visit& visit, const AchievementProgressReq& request, AchievementProgressAck& answer) {
    for (auto [stepGroup, value] : Lists::Pairs(request._groupList, request._curValueList)) {
        auto first = TableManager::Get<DesignAchievement>().GetStep(stepGroup, 1);
        if (!first) continue;
        auto record = visit.player.Find<AchievementData>(stepGroup).value_or(AchievementData(*first, visit.now));
        // Yesterday's total must not become today's.
        if (record.IsComplete() || record.IsOfEarlierDay(visit.now)) continue;
        value = std::min(value, Missions::maxProgress);
        if (value > record._curValue) {
            record._curValue = value;
            record._lastProgressTime = visit.now;
            visit.player.Put(stepGroup, record);
        }
        answer._achievementDataList.push_back(record);
    }
}

void AchievementReward(Visit& visit, const AchievementRewardReq& request, AchievementRewardAck& answer) {
    auto& table = TableManager::Get<DesignAchievement>();
    for (int stepGroup : Lists::Distinct(request._stepGroupList)) {
        RequireValid(table.GetStep(stepGroup, 1));
        auto record = *Require(visit.player.Find<AchievementData>(stepGroup));
        auto row = Require(record.GetDesignAchievement());
        Require(record.IsReward());

        answer._rewardList.push_back({row->_rewardItemType, record.GetRewardCount()});
        if (row->_repetition != 0) {
            record._curValue %= std::max<int64_t>(record.GetMaxValue(), 1);
        } else {
            record._rewardStep = record._step;
            if (table.GetNextStep(row->_id)) ++record._step;
        }
        visit.player.Put(stepGroup, record);
        answer._achievementList.push_back(record);
    }
    visit.player.Grant(answer._rewardList);
    answer._rewardList = ItemReward::Summed(answer._rewardList);
    visit.player.TakeChanges(answer);
}

// Accepted but ignored, because AchievementProgress and AchievementReward handle all achievements.
void AchievementDayReward(Visit&, const AchievementDayRewardReq&, AchievementDayRewardAck&) {}
void UpdatePlayTimeAchievement(Visit&, const UpdatePlayTimeAchievementReq&, UpdatePlayTimeAchievementAck&) {}

}  // namespace

void AddMissionRequests(GameServer& server) {
    server.Add(ListMissions<GetMissionReq, GetMissionAck>);
    server.Add(ListMissions<ResetDailyMissionReq, ResetDailyMissionAck>);
    server.Add(MissionProgress);
    server.Add(MissionReward);
    server.Add(AchievementProgress);
    server.Add(AchievementReward);
    server.Add(AchievementDayReward);
    server.Add(UpdatePlayTimeAchievement);
}
