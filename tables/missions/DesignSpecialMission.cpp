#include "tables/missions/DesignSpecialMission.h"

#include "base/Contains.h"
#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/common/DesignCriteria.h"

namespace {

bool IsWanted(const DesignSpecialMissionData& row, bool isStepAll, bool isSkipEventPass) {
    return (isStepAll || row._step <= 1) && !(isSkipEventPass && row.isEventPopup);
}

}  // namespace

Row<DesignSpecialMissionData::RewardData> DesignSpecialMissionData::GetRewardDataByCriteriaValue(
    int64_t criteriaValue) const {
    Row<RewardData> reached;
    for (auto& step : _rewardData) {
        if (step._criteriaValue > criteriaValue) break;
        reached = &step;
    }
    return reached;
}

Row<DesignSpecialMissionData::RewardData> DesignSpecialMissionData::FindRewardData(int criteriaValue) const {
    for (auto& step : _rewardData)
        if (step._criteriaValue == criteriaValue) return &step;
    return nullptr;
}

Row<DesignSpecialMissionData::RewardData> DesignSpecialMissionData::GetRewardData(int index) const {
    return index >= 0 && index < static_cast<int>(_rewardData.size()) ? &_rewardData[index] : nullptr;
}

bool DesignSpecialMissionData::IsOpen(DateTime now, bool isPremium, DateTime endDate) const {
    if (endDate > DateTime::UnixEpoch) return now < endDate;
    if (auto pass = PlayerFacts::Get().FindPass(_id)) isPremium = pass->isPremium;
    if (isPremium && _rewardKeepEndDate != DateTime::MaxValue) return now < _rewardKeepEndDate;
    return _startDate <= now && now < _endDate;
}

bool DesignSpecialMissionData::CheckCriteria(int criteriaValue, int criteriaCondition) const {
    auto& player = PlayerFacts::Get();
    if (_criteriaType == DesignCriteriaData::Lv) return player.TeamLevel() >= criteriaValue;
    if (_criteriaType == DesignCriteriaData::Clear_Stage) return player.IsClear(criteriaCondition, criteriaValue);
    auto pass = player.FindPass(_id);
    return pass && pass->lastValue >= criteriaValue;
}

bool DesignSpecialMissionData::IsBuy(std::optional<DateTime> endDate) const {
    auto now = Util::GetCurrentTime();
    return endDate ? now <= *endDate : _sellStartDate <= now && now <= _sellEndDate;
}

Row<DesignSpecialMissionData> DesignSpecialMission::GetData(int id) const {
    auto row = Table::GetData(id);
    if (!row) Log::Format("No Data - {0}.{1} - {2}", {"DesignSpecialMission", "GetData", id});
    return row;
}

int DesignSpecialMission::GetGroupName(int group) const {
    auto& passes = GetGroup(group);
    return passes.empty() ? 0 : passes[0]->_groupName;
}

const std::vector<DesignSpecialMissionData::RewardData>& DesignSpecialMission::GetRewardDataList(int id) const {
    static const std::vector<RewardData> none;
    auto row = Table::GetData(id);
    return row ? row->_rewardData : none;
}

std::vector<Row<DesignSpecialMissionData>> DesignSpecialMission::GetMissionListByDate(DateTime now) const {
    return SelectInOrder([&](const Data& row) {
        return row._step <= 1 && row._startDate <= now && (now <= row._endDate || row.IsOpen(now));
    });
}

std::vector<Row<DesignSpecialMissionData>> DesignSpecialMission::GetMissionList(DateTime now, bool isStepAll,
                                                                                bool isSkipEventPass) const {
    return SelectInOrder([&](const Data& row) {
        auto pass = PlayerFacts::Get().FindPass(row._id).value_or(PlayerFacts::Pass());
        return IsWanted(row, isStepAll, isSkipEventPass) && row.IsOpen(now, pass.isPremium, pass.endDate);
    });
}

std::vector<Row<DesignSpecialMissionData>> DesignSpecialMission::GetMissionListAtAnytime(const std::vector<int>& ids,
                                                                                         DateTime now, bool isStepAll,
                                                                                         bool isPremiumDate,
                                                                                         bool isSkipEventPass) const {
    return SelectInOrder([&](const Data& row) {
        return Util::Contains(ids, row._id) && IsWanted(row, isStepAll, isSkipEventPass) &&
               row.IsOpen(now, isPremiumDate);
    });
}

std::vector<Row<DesignSpecialMissionData>> DesignSpecialMission::GetMissionListAtLogin(DateTime now, bool isStepAll,
                                                                                       bool isPremiumDate,
                                                                                       bool isSkipEventPass) const {
    return SelectInOrder([&](const Data& row) {
        return IsWanted(row, isStepAll, isSkipEventPass) && row.IsOpen(now, isPremiumDate) && row.IsForUser(now);
    });
}

void DesignSpecialMission::CalcRow(Data& row) {
    StepTable::CalcRow(row);
    _dicGroupData[row._group].push_back(&row);
    auto normal = MakeRewards(row._rewardItemType, row._rewardItemValue);
    auto premium = MakeRewards(row._premiumRewardItemType, row._premiumRewardItemValue);
    if (std::min(normal.size(), premium.size()) < row._criteriaValue.size())
        throw std::invalid_argument("fewer rewards than steps");
    for (size_t i = 0; i < row._criteriaValue.size(); ++i)
        row._rewardData.push_back({row._criteriaValue[i], normal[i], premium[i]});
}

MAKE_TABLE(DesignSpecialMission)
