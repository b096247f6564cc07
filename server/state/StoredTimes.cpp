#include "server/state/StoredTimes.h"

#include <fmt/ranges.h>

#include "base/text/SplitList.h"
#include "protocol/events/EventAccessData.h"
#include "protocol/events/EventLoginData.h"
#include "protocol/events/EventRandomBoxData.h"
#include "protocol/events/EventTeamLevelData.h"
#include "protocol/gacha/GachaBonusRecord.h"
#include "protocol/gacha/GachaRecord.h"
#include "protocol/missions/AchievementData.h"
#include "protocol/progress/AdsData.h"
#include "protocol/progress/AdsRewardTimeData.h"
#include "protocol/progress/GoldEventHistory.h"
#include "protocol/progress/ShopRecord.h"
#include "protocol/progress/Stage.h"
#include "protocol/progress/World.h"
#include "server/state/Missions.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignSpecialMission.h"

namespace {

// Visits the fields of a record whose times are all past.
class PastFields {
public:
    explicit PastFields(DateTime now) : _now(now) {}

    void operator()(std::string_view, DateTime& time) {
        if (time <= _now) return;
        time = _now;
        hasChanged = true;
    }
    template <class T>
    requires requires(T& record, PastFields& fields) { T::Fields(record, fields); }
    void operator()(std::string_view, std::vector<T>& list) {
        for (T& record : list) T::Fields(record, *this);
    }
    void operator()(std::string_view, auto&) {}

    bool hasChanged = false;

private:
    const DateTime _now;
};

template <class... Records>
bool BringBackRecords(Visit& visit) {
    auto bringBack = [&](auto& record) {
        PastFields fields(visit.now);
        record.Fields(record, fields);
        return fields.hasChanged;
    };
    return (visit.player.Update<Records>(bringBack) | ...);
}

// The client keeps these as texts, for the shop with commas: when advertisements were watched.
bool BringBackSaves(Visit& visit) {
    bool hasChanged = false;
    for (auto& [type, value] : visit.database.All<std::pair<int, std::string>>(
             "SELECT type, value FROM clientSaves WHERE userId = ? AND (type IN (?, ?) OR type BETWEEN ? AND ?)",
             visit.userId, int{ClientSave::AdsWorldUpdateTime}, int{ClientSave::AdsCoolTimeLastUpdateTime},
             int{ClientSave::AdsRewardTime_Start}, int{ClientSave::AdsRewardTime_End})) {
        auto times = Util::GetSplitList<std::string>(value);
        auto isAhead = [&](const std::string& time) { return DateTime::TryParse(time) > visit.now; };
        if (std::ranges::none_of(times, isAhead)) continue;
        std::ranges::replace_if(times, isAhead, visit.now.ToString());
        visit.player.Save(type, fmt::format("{}", fmt::join(times, ",")));
        hasChanged = true;
    }
    const int64_t before = visit.database.Changes();
    visit.database.Run(
        "UPDATE clientSaves SET updateTime = min(updateTime, ?2), prevUpdateTime = min(prevUpdateTime, ?2) "
        "WHERE userId = ?1 AND max(updateTime, prevUpdateTime) > ?2",
        visit.userId, visit.now);
    return hasChanged || visit.database.Changes() > before;
}

bool BringBackMoney(Visit& visit) {
    return visit.player.Update<ItemMoney>([&](ItemMoney& money) {
        if (money.GetTime() <= visit.now) return false;
        money.SetTime(visit.now);
        return true;
    });
}

// The last stamp is today's at most.
bool BringBackCards(Visit& visit) {
    return visit.player.Update<EventLoginUserData>([&](EventLoginUserData& card) {
        if (card._listData.empty() || card.LastStampDay() <= visit.now.Date()) return false;
        card._loginEventStartTime = card._loginEventStartTime - (card.LastStampDay() - visit.now.Date());
        return true;
    });
}

bool BringBackBoards(Visit& visit) {
    return visit.player.Update<MissionData>([&](MissionData& board) {
        if (board._startDate <= visit.now) return false;
        board._startDate = visit.now;
        if (auto row = board.GetDesignMission()) board._endDate = Missions::OwnEnd(*row, visit.now);
        return true;
    });
}

bool BringBackPackages(Visit& visit) {
    return visit.player.Update<ShopMonthly>([&](ShopMonthly& package) {
        if (std::max(package._startTime, package._lastRewardTime) <= visit.now) return false;
        package._lastRewardTime = std::min(package._lastRewardTime, visit.now);
        if (package._startTime > visit.now) {
            package._endTime = package._endTime - (package._startTime.Date() - visit.now.Date());
            package._startTime = visit.now;
        }
        return true;
    });
}

// A pass keeps no start, but none that began by now ends later than one that begins now.
void BringBackPasses(Visit& visit) {
    visit.player.Update<SpecialMissionGroupData>([&](SpecialMissionGroupData& pass) {
        const auto before = pass;
        pass._lastUpdateDate = std::min(pass._lastUpdateDate, visit.now);
        if (auto row = TableManager::Get<DesignSpecialMission>().GetData(pass._specialMissionId);
            row && row->HasOwnClock())
            pass._endDate = std::min(pass._endDate, Missions::OwnEnd(*row, visit.now));
        return pass._lastUpdateDate != before._lastUpdateDate || pass._endDate != before._endDate;
    });
}

}  // namespace

void StoredTimes::BringBack(Visit& visit) {
    visit.database.Run(
        "UPDATE accounts SET createTime = min(createTime, ?2), prevConnectTime = min(prevConnectTime, ?2), "
        "lastConnectTime = min(lastConnectTime, ?2) WHERE id = ?1",
        visit.userId, visit.now);
    bool wasAhead =
        BringBackRecords<Stage, World, Storage, ShopRecord, AdsData, AdsRewardTimeData, GoldEventHistory, GachaRecord,
                         GachaAdditionalReward, GachaBonusRecord, Registration, MissionProgressData, AchievementData,
                         SpecialMissionRewardData, EventAccessUserData, EventRandomBoxUserData, EventTeamLevelUserData>(
            visit);
    for (auto bringBack : {BringBackSaves, BringBackMoney, BringBackCards, BringBackBoards, BringBackPackages})
        wasAhead |= bringBack(visit);
    if (wasAhead) BringBackPasses(visit);  // else a row that has become shorter would shorten those that run
}
