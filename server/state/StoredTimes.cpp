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
#include "protocol/missions/MissionData.h"
#include "protocol/missions/MissionProgressData.h"
#include "protocol/progress/AdsData.h"
#include "protocol/progress/AdsRewardTimeData.h"
#include "protocol/progress/GoldEventHistory.h"
#include "protocol/progress/ShopRecord.h"
#include "protocol/progress/Stage.h"
#include "protocol/progress/World.h"
#include "server/state/Missions.h"
#include "server/state/StoredRecords.h"
#include "server/state/Visit.h"

namespace {

// Sets all times of a record that lie in the future to now. For records that contain only times of past events.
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
void CorrectRecords(Visit& visit) {
    auto correct = [&](auto& record) {
        PastFields fields(visit.now);
        record.Fields(record, fields);
        return fields.hasChanged;
    };
    (visit.player.Update<Records>(correct), ...);
}

// The times at which advertisements were watched are saved as text, those for the shop as a comma-separated list.
void CorrectSaves(Visit& visit) {
    for (auto& [type, value] : visit.database.All<std::pair<int, std::string>>(
             "SELECT type, value FROM clientSaves WHERE userId = ? AND (type IN (?, ?) OR type BETWEEN ? AND ?)",
             visit.userId, int{ClientSave::AdsWorldUpdateTime}, int{ClientSave::AdsCoolTimeLastUpdateTime},
             int{ClientSave::AdsRewardTime_Start}, int{ClientSave::AdsRewardTime_End})) {
        auto times = Util::GetSplitList<std::string>(value);
        auto isAhead = [&](const std::string& time) { return DateTime::TryParse(time) > visit.now; };
        if (std::ranges::none_of(times, isAhead)) continue;
        std::ranges::replace_if(times, isAhead, visit.now.ToString());
        visit.player.Save(type, fmt::format("{}", fmt::join(times, ",")));
    }
    visit.database.Run(
        "UPDATE clientSaves SET updateTime = min(updateTime, ?2), prevUpdateTime = min(prevUpdateTime, ?2) "
        "WHERE userId = ?1 AND max(updateTime, prevUpdateTime) > ?2 AND type <> ?3",
        visit.userId, visit.now, int{ClientSave::ContentReset});
}

// Corrects only one time of a record. For records that also contain the time at which something ends.
template <class Record>
void CorrectOnly(Visit& visit, DateTime Record::* time) {
    visit.player.Update<Record>([&](Record& record) {
        if (record.*time <= visit.now) return false;
        record.*time = visit.now;
        return true;
    });
}

void CorrectMoneyTimes(Visit& visit) {
    visit.player.Update<ItemMoney>([&](ItemMoney& money) {
        if (money.GetTime() <= visit.now) return false;
        money.SetTime(visit.now);
        return true;
    });
}

// If the last stamp on an event card lies in the future, moves the card's start date back, so that the last stamp is
// from today.
void CorrectCards(Visit& visit) {
    visit.player.Update<EventLoginUserData>([&](EventLoginUserData& card) {
        if (card._listData.empty() || card.LastStampDay() <= visit.now.Date()) return false;
        card._loginEventStartTime = card._loginEventStartTime - (card.LastStampDay() - visit.now.Date());
        return true;
    });
}

// A returning player may have been given the same pass more than once. They hold the one that ends first; the other is
// kept, and given back once the first has ended.
void GiveBackPasses(Visit& visit) {
    visit.player.Update<FormerPass>([&](FormerPass& former) {
        auto& pass = former._pass;
        const auto held = visit.player.Find<SpecialMissionGroupData>(pass._specialMissionId);
        const bool isRunning = held && held->_endDate > visit.now;
        if (pass._endDate <= visit.now || (isRunning && held->_endDate <= pass._endDate)) return false;
        if (isRunning) pass._isPremium |= held->_isPremium;  // the player paid for it while the clock was ahead
        former = Missions::Exchange(visit, former);
        return true;
    });
}

// Gives back the items of festivals that haven't ended yet.
void GiveBackItems(Visit& visit) {
    visit.player.Update<ForfeitedItems>([&](ForfeitedItems& taken) {
        if (taken._items.empty() || taken._time <= visit.now) return false;
        visit.player.Grant(std::exchange(taken._items, {}));
        return true;
    });
}

}  // namespace

void StoredTimes::Correct(Visit& visit) {
    GiveBackPasses(visit);  // first, so that the times in these passes are corrected below
    visit.database.Run(
        "UPDATE accounts SET createTime = min(createTime, ?2), prevConnectTime = min(prevConnectTime, ?2), "
        "lastConnectTime = min(lastConnectTime, ?2) WHERE id = ?1",
        visit.userId, visit.now);
    CorrectRecords<Stage, World, ShopRecord, AdsData, AdsRewardTimeData, GoldEventHistory, GachaRecord,
                   GachaAdditionalReward, GachaBonusRecord, MissionProgressData, AchievementData,
                   SpecialMissionRewardData, EventAccessUserData, EventRandomBoxUserData, EventTeamLevelUserData>(
        visit);
    CorrectOnly(visit, &MissionData::_startDate);
    CorrectOnly(visit, &SpecialMissionGroupData::_lastUpdateDate);
    CorrectOnly(visit, &ShopMonthly::_startTime);
    CorrectOnly(visit, &ShopMonthly::_lastRewardTime);
    for (auto correct : {CorrectSaves, CorrectMoneyTimes, CorrectCards, GiveBackItems}) correct(visit);
}
