#include <algorithm>

#include "base/FindValue.h"
#include "base/time/GameClock.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"

namespace {

using Category = DesignAchievementData::CategoryType;

}  // namespace

Shared<AchievementData> MissionListManager::SetAchievement(const AchievementData& achievementProgress) {
    if (!achievementProgress.GetDesignAchievement()) return {};
    auto& held = _achievementProgressList[achievementProgress._stepGroup];
    if (!held) held = MakeShared<AchievementData>();
    *held = achievementProgress;
    return held;
}

Shared<AchievementData> MissionListManager::MakeEmptyAchievement(int stepGroup) {
    auto first = TableManager::Get<DesignAchievement>().GetStep(stepGroup, 1);
    return first ? SetAchievement({*first, Util::GetCurrentTime()}) : nullptr;
}

Shared<AchievementData> MissionListManager::GetAchievement(int stepGroup) const {
    auto* held = Util::FindValue(_achievementProgressList, stepGroup);
    return held ? *held : nullptr;
}

Shared<AchievementData> MissionListManager::GetAchievementWithStepGroup(int stepGroup, bool isAutoMake) {
    auto held = GetAchievement(stepGroup);
    return held || !isAutoMake ? held : MakeEmptyAchievement(stepGroup);
}

std::vector<Row<DesignAchievementData>> MissionListManager::GetAchievementFromCriteria(int criteriaType) const {
    auto* table = TableManager::Find<DesignAchievement>();
    if (!table) return {};
    auto rows = table->GetMissionListFromCriteria(criteriaType);
    std::erase_if(rows, [this](auto row) {
        auto held = GetAchievement(row->_stepGroup);
        return held ? row->_step != held->_step : row->_step > 1;
    });
    return rows;
}

int MissionListManager::GetAchievementCount(int criteriaType, int condition1) const {
    return static_cast<int>(std::ranges::count(GetAchievementFromCriteria(criteriaType), condition1,
                                               [](auto row) { return row->_criteriaData._condition1(); }));
}

std::vector<Shared<AchievementData>> MissionListManager::GetAchievementRewardOpenList(int category) const {
    std::vector<Shared<AchievementData>> list;
    for (auto& [stepGroup, held] : _achievementProgressList)
        if (held->IsReward() && held->GetDesignAchievement()->_category == Category(category)) list.push_back(held);
    return list;
}

bool MissionListManager::CheckAchievementRewardOpen() const {
    return std::ranges::any_of(_achievementProgressList, [](auto& held) { return held.second->IsReward(); });
}

bool MissionListManager::CheckAchievementRewardOpen(int category) const {
    return std::ranges::any_of(GetAchievementRewardOpenList(category), [](auto& held) {
        return MissionProgressManager::CheckOpenClearStage(*held->GetDesignAchievement());
    });
}

bool MissionListManager::IsNewAchievementReward(int category) const {
    return std::ranges::any_of(_achievementProgressList, [&](auto& held) {
        auto row = held.second->GetDesignAchievement();
        return (category < 0 || row->_category == Category(category)) && row->_category != Category::New7Day &&
               held.second->IsReward() && MissionProgressManager::CheckOpenClearStage(*row);
    });
}

bool MissionListManager::CheckDailyAchievementList() const {
    const auto now = Util::GetCurrentTime();
    return std::ranges::any_of(_achievementProgressList, [&](auto& held) { return held.second->IsOfEarlierDay(now); });
}

void MissionListManager::RenewAchievements() {
    const auto now = Util::GetCurrentTime();
    for (auto& [stepGroup, held] : OrderedMap(_achievementProgressList))
        if (held->IsOfEarlierDay(now)) MakeEmptyAchievement(stepGroup);
}

DateTime MissionListManager::Get7DMissionStartTime() const {
    auto& player = Global::Instance();
    auto* save = player._gameData.GetClientSaveData(ClientSave::Is7dMissionComplete);
    return save ? save->_updateTime : player._User._createTime;
}

DateTime MissionListManager::Get7DMissionEndTime() const {
    if (!_7dMissionEndDate)
        _7dMissionEndDate = Get7DMissionStartTime().Date().AddDays(DesignAchievement::NEW_7D_MISSION_PERIOD);
    return *_7dMissionEndDate;
}

bool MissionListManager::IsNew7dMissionReward() const {
    const auto today = Util::GetCurrentDayAtMidnight();
    if (Get7DMissionEndTime() < today) return false;
    const int days = (today - Get7DMissionStartTime().Date()).Days();
    return std::ranges::any_of(GetAchievementRewardOpenList(static_cast<int>(Category::New7Day)),
                               [&](auto& held) { return days >= held->GetDesignAchievement()->_day - 1; });
}
