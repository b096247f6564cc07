#include <algorithm>

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/player/Global.h"
#include "client/player/PlayerHooks.h"
#include "client/player/progress/MissionProgress.h"
#include "client/player/progress/StageManager.h"
#include "rules/IdleGold.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/common/DesignCriteria.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignGoldEvent.h"
#include "tables/missions/DesignMissionList.h"

namespace {

enum Text { days = 55402 };

using Progress = std::optional<MissionProgress::Progress>;

// Adds 1 to the progress of each task and achievement of this type for which `isDue` returns true. For Clear_World, the
// condition is the id of the cleared world; logins have no condition.
void CountDue(DesignCriteriaData::TYPE type, auto isDue) {
    auto& missions = MissionProgress::Get();
    const bool isOfWorld = type == DesignCriteriaData::Clear_World;
    for (int missionId : missions.MissionIds()) {
        for (auto& row : TableManager::Get<DesignMissionList>().GetMissionListFromCriteria(missionId, type)) {
            const int condition = row->_criteriaData._condition1();
            if (isDue(missions.GetMissionProgress(missionId, row->_id), condition))
                missions.AddMissionProgressSingle(missionId, row->_id, 1, isOfWorld ? condition : 0, 0, false);
        }
    }
    for (auto& row : TableManager::Get<DesignAchievement>().GetMissionListFromCriteria(type)) {
        const int condition = row->_criteriaData._condition1();
        if (isDue(missions.GetAchievement(row->_stepGroup), condition))
            missions.AddAchievementProgressSingle(row, 1, isOfWorld ? condition : 0, 0, false);
    }
}

bool IsBeforeToday(DateTime time) {
    return time < Util::GetCurrentDayAtMidnight();
}

std::string DayText(TimeSpan span) {
    return FormatText(TableManager::String(days), span.Days());
}

}  // namespace

void Global::CheckLoginMission() {
    CountDue(DesignCriteriaData::Login_Day_Count, [](const Progress& progress, int) {
        return !progress || progress->value <= 0 || IsBeforeToday(progress->time);
    });

    auto& missions = MissionProgress::Get();
    auto& hooks = PlayerHooks::Get();
    if (std::ranges::any_of(missions.LoginPassTimes(), IsBeforeToday) && !hooks.isSpecialMissionProgressPending())
        hooks.checkDailyMission();

    if (!GoogleID().empty() || !AppleID().empty())
        missions.AddFixMissionProgress(DesignCriteriaData::Account_Connect_Count, 1);

    CountDue(DesignCriteriaData::Clear_World, [](const Progress& progress, int worldId) {
        return (!progress || progress->value <= 0) && StageManager::Instance().IsClearWorld(worldId);
    });
}

TimeSpan Global::GetLoginGoldSpan(DateTime now) const {
    auto* last = GetAdsRewardTimeData(AdsRewardType::loginBonus);
    return now - (last ? last->_rewardTime : _User._createTime);
}

int Global::GetLoginGoldConnectTime(DateTime now) const {
    return IdleGold::MinutesOf(GetLoginGoldSpan(now));
}

int Global::GetLoginGoldBonus(DateTime now) const {
    return IdleGold::GoldOf(GetLoginGoldConnectTime(now), StageManager::Instance());
}

int Global::GetGoldEventDefaultGold(const DesignGoldEventData& designGoldEvent) const {
    return IdleGold::GoldOf(designGoldEvent._rewardTime, StageManager::Instance());
}

std::vector<IncreaseGaugeData> Global::GetExpIncreaseData(int64_t beforeExp, int64_t getExp) {
    const int64_t total = beforeExp + getExp;
    std::vector<IncreaseGaugeData> parts;
    while (true) {
        auto level = TableManager::Get<DesignTeamLevel>().GetLevel(beforeExp);
        // Past the last row, GetLevel keeps returning that row. If it isn't the top level, this would loop forever.
        if (level->IsMaxLevel() || level->_teamExp <= beforeExp) return parts;

        const int64_t start = level->StartExp();
        const int64_t length = level->_teamExp - start;
        if (total < level->_teamExp) {
            parts.push_back({beforeExp - start, total - start, length, 0});
            return parts;
        }
        parts.push_back({beforeExp - start, length, length, level->_teamExp + 1});
        beforeExp = level->_teamExp;
    }
}

std::string Global::ConvertTimeString(TimeSpan span) {
    span = std::max(span, TimeSpan());
    if (span.Days() > 0) return DayText(span);
    return fmt::format("{:02}:{:02}:{:02}", span.Hours(), span.Minutes(), span.Seconds());
}

std::string Global::ConvertTimeStringShort(TimeSpan span) {
    span = std::max(span, TimeSpan());
    if (span.Days() > 0) return DayText(span);
    if (span.Hours() > 0) return fmt::format("{:02}:{:02}", span.Hours(), span.Minutes());
    return fmt::format("{:02}:{:02}", span.Minutes(), span.Seconds());
}
