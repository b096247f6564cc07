#include "client/missions/SpecialMissionManager.h"

#include <algorithm>

#include "base/FindValue.h"
#include "base/time/GameClock.h"
#include "client/core/Option.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/SpecialMissionRequests.h"
#include "client/scenes/MainScene.h"
#include "rules/Passes.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignSpecialMission.h"

namespace {

const DesignSpecialMission& Design() {
    return TableManager::Get<DesignSpecialMission>();
}

SpecialMissionGroupData NewRecord(const DesignSpecialMissionData& row, DateTime now) {
    return {._specialMissionId = row._id, ._lastUpdateDate = now, ._endDate = row._endDate};
}

}  // namespace

SpecialMissionManager& SpecialMissionManager::Instance() {
    static SpecialMissionManager manager;
    return manager;
}

void SpecialMissionManager::Clear() {
    _specialMissionGroupList.clear();
    _specialMissionNormalRewardList.clear();
    _specialMissionPremiumRewardList.clear();
    _completeGroups.clear();
}

void SpecialMissionManager::SetSpecialMissionGroups(const std::vector<SpecialMissionGroupData>& list) {
    Clear();
    MissionProgressManager::Instance().LoadForUser();
    // The server doesn't list passes whose progress was never reported.
    for (auto& [id, unsent] : _specialMissionReqList)
        if (auto row = Design().GetData(id)) AddSpecialMissionGroup(NewRecord(*row, Util::GetCurrentTime()));
    AddSpecialMissionGroup(list);
}

void SpecialMissionManager::AddSpecialMissionGroup(const std::vector<SpecialMissionGroupData>& list) {
    for (auto& record : list) AddSpecialMissionGroup(record);
}

void SpecialMissionManager::AddSpecialMissionGroup(SpecialMissionGroupData record) {
    MissionProgressManager::Instance().LoadForUser();
    if (auto* unsent = Util::FindValue(_specialMissionReqList, record._specialMissionId))
        record._lastValue = std::max(record._lastValue, unsent->_curCount);
    _specialMissionGroupList[record._specialMissionId] = record;
}

void SpecialMissionManager::AddSpecialMissionReward(const std::vector<SpecialMissionRewardData>& list) {
    for (auto& reward : list) {
        auto& track = reward._isPremium ? _specialMissionPremiumRewardList : _specialMissionNormalRewardList;
        track[reward._specialMissionId][reward._criteriaValue] = reward;
    }
    UpdateGroupClearState();
}

void SpecialMissionManager::UpdateGroupClearState() {
    _completeGroups.clear();
    for (auto row : Design()._data)
        if (IsCompleteGroup(row->_id)) _completeGroups.insert(row->_group);
}

const SpecialMissionGroupData* SpecialMissionManager::GetSpecialMissionGroup(int id) const {
    return Util::FindValue(_specialMissionGroupList, id);
}

bool SpecialMissionManager::IsPremium(int id) const {
    auto* pass = GetSpecialMissionGroup(id);
    return pass && pass->_isPremium;
}

const SpecialMissionManager::Rewards* SpecialMissionManager::GetSpecialMissionRewardData(int id, bool isPremium) const {
    return Util::FindValue(isPremium ? _specialMissionPremiumRewardList : _specialMissionNormalRewardList, id);
}

const SpecialMissionRewardData* SpecialMissionManager::GetSpecialMissionRewardData(int id, int criteriaValue,
                                                                                   bool isPremium) const {
    auto* rewards = GetSpecialMissionRewardData(id, isPremium);
    return rewards ? Util::FindValue(*rewards, criteriaValue) : nullptr;
}

bool SpecialMissionManager::IsCompleteGroup(int id) const {
    auto isComplete = [&](bool isPremium) {
        auto* rewards = GetSpecialMissionRewardData(id, isPremium);
        return rewards && rewards->size() >= Design().GetRewardDataList(id).size();
    };
    return isComplete(false) && isComplete(true);
}

Row<DesignSpecialMissionData> SpecialMissionManager::GetLastSpecialMissionGroup(int id) const {
    if (auto row = Design().GetData(id))
        for (auto step : Design().GetStepGroup(row->_stepGroup))
            if (!IsCompleteGroup(step->_id)) return step;
    return nullptr;
}

bool SpecialMissionManager::IsShowMission(int id) const {
    auto row = Design().GetData(id);
    return row && Passes::IsShown(*row, GetSpecialMissionGroup(id), _completeGroups.contains(row->_group),
                                  Util::GetCurrentTime());
}

std::vector<Row<DesignSpecialMissionData>> SpecialMissionManager::GetShownList() const {
    std::vector<Row<DesignSpecialMissionData>> shown;
    for (auto row : Design().GetMissionListByDate(Util::GetCurrentTime())) {
        if (!IsShowMission(row->_id)) continue;
        if (auto step = GetLastSpecialMissionGroup(row->_id)) row = step;
        if (!IsCompleteGroup(row->_id)) shown.push_back(row);
    }
    return shown;
}

std::vector<Row<DesignSpecialMissionData>> SpecialMissionManager::GetMissionList(int criteriaType) const {
    const auto now = Util::GetCurrentTime();
    auto rows = Design()._data;
    std::erase_if(rows, [&](auto row) {
        return row->_criteriaType != criteriaType || criteriaType == DesignCriteriaData::Lv ||
               row->isHideBeforeComplete || !row->IsOpen(now);
    });
    return rows;
}

void SpecialMissionManager::UpdateProgress(int criteriaType, int condition, int64_t addCount, bool isFix) {
    if (!Passes::IsReported(criteriaType) || !TableManager::Find<DesignSpecialMission>()) return;
    const auto now = Util::GetCurrentTime();
    for (auto row : Design().GetMissionListByDate(now))
        if (row->_criteriaType == criteriaType && row->_criteriaCondition == condition && IsShowMission(row->_id))
            UpdateProgress(*row, addCount, isFix, now);
}

void SpecialMissionManager::UpdateProgress(const DesignSpecialMissionData& row, int64_t addCount, bool isFix,
                                           DateTime now) {
    auto& pass = _specialMissionGroupList.try_emplace(row._id, NewRecord(row, now)).first->second;
    const int64_t before = pass._lastValue;
    if (row._criteriaValue.empty() || before >= row._criteriaValue.back() || (isFix && before >= addCount)) return;

    pass._lastValue = isFix ? addCount : before + addCount;
    AddQueue({row._id, pass._lastValue});
    auto step = row.GetRewardDataByCriteriaValue(pass._lastValue);
    if (step && step->_criteriaValue > before) MissionProgressManager::Instance().SendSoon();
}

void SpecialMissionManager::Req() {
    MissionProgressManager::Instance().LoadForUser();
    if (_specialMissionReqList.empty()) return;
    auto& request = WebConnector::Instance().Add<WWWSpecialMissionProgress>();
    for (auto& [id, data] : _specialMissionReqList) request.GetReq()._specialMissionIdList.push_back(data);
    request.Req();
}

void SpecialMissionManager::Confirm(const std::vector<SpecialMissionData>& reported) {
    MissionProgressManager::Instance().LoadForUser();
    for (auto& data : reported) {
        auto* unsent = Util::FindValue(_specialMissionReqList, data._missionId);
        if (unsent && unsent->_curCount <= data._curCount) _specialMissionReqList.erase(data._missionId);
    }
}

bool SpecialMissionManager::IsNew(int id) const {
    bool isNew = false;
    Option::GetNewSpecialMission(id, isNew);
    return isNew;
}

bool SpecialMissionManager::IsNew() const {
    CheckComplete();
    return std::ranges::any_of(GetShownList(), [this](auto row) { return IsNew(row->_id); });
}

void SpecialMissionManager::DoneNew(int id) const {
    bool isNew = false;
    const int reached = Option::GetNewSpecialMission(id, isNew);
    if (reached <= 0 || !isNew) return;
    Option::SetSpecialMissionNew(id, reached, false);
    MainScene::InvokeUpdateNew();
}

void SpecialMissionManager::CheckComplete() const {
    for (auto row : Design().GetMissionList(Util::GetCurrentTime(), true, false)) {
        int reached = 0;
        for (int value : row->_criteriaValue) {
            if (GetSpecialMissionRewardData(row->_id, value, false)) continue;
            if (!row->CheckCriteria(value, row->_criteriaCondition)) break;
            reached = value;
        }
        bool isNew = false;
        const int known = Option::GetNewSpecialMission(row->_id, isNew);  // above `reached` if the pass has restarted
        if (reached != known) Option::SetSpecialMissionNew(row->_id, reached, reached > known);
    }
}
