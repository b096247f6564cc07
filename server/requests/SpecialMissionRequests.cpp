#include "protocol/requests/SpecialMissionRecords.h"

#include "rules/Passes.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/Lists.h"
#include "server/state/Missions.h"
#include "tables/TableManager.h"
#include "tables/common/DesignCriteria.h"
#include "tables/missions/DesignSpecialMission.h"

namespace {

const DesignSpecialMission& Design() {
    return TableManager::Get<DesignSpecialMission>();
}

void GetSpecialMission(Visit& visit, const GetSpecialMissionReq&, GetSpecialMissionAck& answer) {
    answer._specialMissionGroupList = visit.player.All<SpecialMissionGroupData>();
    answer._specialMissionRewardList = visit.player.All<SpecialMissionRewardData>();
}

SpecialMissionGroupData Raise(Visit& visit, SpecialMissionGroupData pass, int64_t value) {
    value = std::min(value, Missions::maxProgress);
    if (value <= pass._lastValue) return pass;
    pass._lastValue = value;
    pass._lastUpdateDate = visit.now;
    visit.player.Put(pass._specialMissionId, pass);
    return pass;
}

void SpecialMissionProgress(Visit& visit, const SpecialMissionProgressReq& request, SpecialMissionProgressAck& answer) {
    for (auto& report : request._specialMissionIdList) {
        auto row = Design().GetData(report._missionId);
        if (row && Passes::IsReported(row->_criteriaType) && Missions::IsShown(visit, *row))
            answer._specialMissionGroupList.push_back(Raise(visit, Missions::PassOf(visit, *row), report._curCount));
    }
    if (!request.isCheckDailyMission) return;
    for (auto row : Design()._data) {
        if (row->_criteriaType != DesignCriteriaData::Login_Day_Count || !Missions::IsShown(visit, *row)) continue;
        const auto pass = Missions::PassOf(visit, *row);
        const bool isNewDay = pass._lastUpdateDate < visit.now.Date();
        answer._specialMissionGroupList.push_back(Raise(visit, pass, pass._lastValue + isNewDay));
    }
}

void TakeSteps(Visit& visit, const DesignSpecialMissionData& row, const std::vector<int>& values, bool isPremium,
               SpecialMissionRewardAck& answer) {
    for (int value : Lists::Distinct(values)) {
        auto step = RequireValid(row.FindRewardData(value));
        const ItemReward& reward = isPremium ? step->_premiumReward : step->_normalReward;
        const SpecialMissionRewardData taken{row._id, value, isPremium, reward._itemId, visit.now};
        Require(row.CheckCriteria(value, row._criteriaCondition));
        Require(!visit.player.Has<SpecialMissionRewardData>(Missions::KeyOf(taken)));
        visit.player.Put(Missions::KeyOf(taken), taken);
        answer._specialMissionList.push_back(taken);
        answer._rewardList.push_back(reward);
    }
}

void SpecialMissionReward(Visit& visit, const SpecialMissionRewardReq& request, SpecialMissionRewardAck& answer) {
    auto row = RequireValid(Design().GetData(request._specialMissionId));
    Require(Missions::IsShown(visit, *row));
    answer._specialMissionGroup = Missions::PassOf(visit, *row);
    Require(answer._specialMissionGroup._isPremium || request._criteriaValuePremiumList.empty());
    TakeSteps(visit, *row, request._criteriaValueNormalList, false, answer);
    TakeSteps(visit, *row, request._criteriaValuePremiumList, true, answer);
    visit.player.Mail(answer._rewardList, MailRow::Reward);
    answer._rewardList = ItemReward::Summed(answer._rewardList);  // for the window that shows the rewards
}

}  // namespace

void AddSpecialMissionRequests(GameServer& server) {
    server.Add(GetSpecialMission);
    server.Add(SpecialMissionProgress);
    server.Add(SpecialMissionReward);
}
