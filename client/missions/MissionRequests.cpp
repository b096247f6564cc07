#include "client/missions/MissionRequests.h"

#include <algorithm>

#include "client/connection/RequestRecords.h"
#include "client/events/PopupEvent.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/PopupMailGet.h"
#include "client/mail/PopupMailGetAll.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/windows/PopupAchievement.h"
#include "client/player/Global.h"
#include "client/player/belongings/AddToInventory.h"
#include "client/scenes/MainScene.h"
#include "client/services/AnalyticsIntegration.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"

template class RequestOf<WWWGetMission, GetMissionReq, GetMissionAck>;
template class RequestOf<WWWResetDailyMission, ResetDailyMissionReq, ResetDailyMissionAck>;
template class RequestOf<WWWMissionProgress, MissionProgressReq, MissionProgressAck>;
template class RequestOf<WWWMissionReward, MissionRewardReq, MissionRewardAck>;
template class RequestOf<WWWAchievementProgress, AchievementProgressReq, AchievementProgressAck>;
template class RequestOf<WWWAchievementReward, AchievementRewardReq, AchievementRewardAck>;
template class RequestOf<WWWAchievementDayReward, AchievementDayRewardReq, AchievementDayRewardAck>;
template class RequestOf<WWWUpdatePlayTimeAchievement, UpdatePlayTimeAchievementReq, UpdatePlayTimeAchievementAck>;

namespace {

MissionListManager& Lists() {
    return MissionListManager::Instance();
}

MissionProgressManager& Counter() {
    return MissionProgressManager::Instance();
}

void UpdateEventPopup() {
    if (auto popup = PopupEvent::Find()) popup->UpdateView();
}

void UpdateAchievementPopup() {
    if (auto popup = PopupManager::Instance().GetPopupScript<PopupAchievement>()) popup->UpdateViewList();
}

void UpdateAchievementMark() {
    Global::SetAchievementNew(Lists().IsNewAchievementReward(MissionListManager::allTabs));
}

void Store(const MissionListAck& ack) {
    Lists().SetMissionList(ack._listData, true);
    Counter().MergeListed(ack._listProgressData, ack._achievementList);
    Lists().RenewAchievements();
    Counter().CheckHoldings();
    UpdateAchievementMark();
}

bool CompletesStep(const MissionProgressData& task) {
    return TableManager::Get<DesignMission>().GetNextStep(task._missionId) &&
           Lists().CheckMissionCompleted(task._missionId);
}

template <class Report, class Claim>
bool IsClaimOnItsWay() {
    auto& connector = WebConnector::Instance();
    return connector.IsReq<Claim>() || std::ranges::any_of(connector.Object().AllBelow<Report>(), [](auto report) {
               return report->GetReq().rewardSyncList.has_value();
           });
}

// Runs after a report has been answered. Sends the claim that waited for it, and makes sure that urgent progress
// counted in the meantime is sent at once.
template <class Claim>
void FollowReport(const std::optional<std::vector<int>>& claims) {
    if (claims && !WebConnector::Instance().IsReq<Claim>()) Claim::Claim(*claims, nullptr);
    if (Counter().IsNextForceReq()) Counter().SendSoon();
}

}  // namespace

bool RefuseEndedClaim(AckParam& ack) {
    if (ack._result != AckParam::STATE_NOT_SYNC) return false;
    MsgBox::Instance().Show(MsgBox::MsgBox_One, MissionListManager::MSG_MISSION_END);
    ack._result = AckParam::STATE_SUCCESS;
    return true;
}

void WWWGetMission::Ack() {
    auto& ack = GetAck();
    Lists().Clear();
    Store(ack);
    UpdateEventPopup();
    MainScene::InvokeUpdateNew();
}

void WWWResetDailyMission::Ack() {
    Store(GetAck());
    UpdateAchievementPopup();
    UpdateEventPopup();
    MainScene::InvokeUpdateNew();
    Counter().SendSoon();
}

bool WWWMissionProgress::Correction() {
    Counter().MarkSent(GetReq());
    return true;
}

void WWWMissionProgress::Ack() {
    Counter().Confirm(GetReq(), GetAck()._missionDataList);
    UpdateEventPopup();
    MainScene::InvokeUpdateNew();
    FollowReport<WWWMissionReward>(GetReq().rewardSyncList);
}

void WWWMissionReward::Claim(const std::vector<int>& missionListIds, UIButton* btn) {
    if (missionListIds.empty()) return;
    if (!Lists().IsMissionOpenTime(missionListIds)) return InstanceMsg::AddMsg(MissionListManager::MSG_MISSION_END);
    auto& request = WebConnector::Instance().Add<WWWMissionReward>();
    request.GetReq()._missionIdList = missionListIds;
    if (btn) request.BtnLock(*btn);
    request.Req();
}

bool WWWMissionReward::IsClaiming() {
    return IsClaimOnItsWay<WWWMissionProgress, WWWMissionReward>();
}

bool WWWMissionReward::GetAckState(AckParam& ack) {
    if (!RefuseEndedClaim(ack)) return WWWData::GetAckState(ack);
    WebConnector::Instance().Add<WWWGetMission>().Req();
    return false;
}

void WWWMissionReward::Ack() {
    auto& ack = GetAck();
    for (auto& task : ack._missionDataList) Counter().MergeRewarded(task);
    UpdateEventPopup();
    PopupMailGetAll::ShowMailed(ack._rewardList);
    for (int id : GetReq()._missionIdList) AnalyticsIntegration::MissionReward(id);
    // A mission's next step only comes with a new list.
    if (std::ranges::any_of(ack._missionDataList, CompletesStep)) WebConnector::Instance().Add<WWWGetMission>().Req();
}

bool WWWAchievementProgress::Correction() {
    Counter().MarkSent(GetReq());
    return true;
}

void WWWAchievementProgress::Ack() {
    Counter().Confirm(GetReq(), GetAck()._achievementDataList);
    UpdateAchievementPopup();
    MainScene::InvokeUpdateNew();
    FollowReport<WWWAchievementReward>(GetReq().rewardSyncList);
}

void WWWAchievementReward::Claim(const std::vector<int>& stepGroups, UIButton* btn) {
    auto counted = stepGroups;
    std::erase_if(counted, [](int stepGroup) {
        auto held = Lists().GetAchievement(stepGroup);
        return !held || held->_curValue <= 0;
    });
    if (counted.empty()) return;
    auto& request = WebConnector::Instance().Add<WWWAchievementReward>();
    request.GetReq()._stepGroupList = std::move(counted);
    if (btn) request.BtnLock(*btn);
    request.Req();
}

bool WWWAchievementReward::IsClaiming() {
    return IsClaimOnItsWay<WWWAchievementProgress, WWWAchievementReward>();
}

bool WWWAchievementReward::GetAckState(AckParam& ack) {
    return !RefuseEndedClaim(ack) && WWWData::GetAckState(ack);
}

void WWWAchievementReward::Ack() {
    auto& ack = GetAck();
    std::vector<int> types;
    for (auto& achievement : ack._achievementList) {
        Counter().MergeRewarded(achievement);
        if (auto row = achievement.GetDesignAchievement()) types.push_back(row->_criteriaData._type);
    }
    // Must follow the records: receiving the reward is counted too, and belongs to the step that has just started.
    AddToInventory(ack._items, ack._itemMoneys);
    Counter().UpdateMissionFixProgressList(types, true);

    UpdateAchievementMark();
    UpdateAchievementPopup();
    if (ack._rewardList.empty()) return;
    if (ack._achievementList.size() < 2)
        PopupManager::Instance().Show<PopupMailGet>()->InitPopup(ack._rewardList);
    else
        PopupManager::Instance().Show<PopupMailGetAll>()->InitPopup(ack._rewardList);
}
