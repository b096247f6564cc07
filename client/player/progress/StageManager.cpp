#include "client/player/progress/StageManager.h"

#include "base/FindValue.h"
#include "client/events/RegistrationManager.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"

namespace {

// Returns when an event world with a per-player schedule started for the player.
std::optional<DateTime> RegistrationTime(int worldId) {
    auto* registration = RegistrationManager::Instance().GetEventWorldRegistration(worldId);
    return registration ? std::optional(registration->_registrationTime) : std::nullopt;
}

// Returns the start and end of the consecutive open days around today, also across the end of the week, or nothing if
// the world is open every day. A day with its own opening hours isn't joined to its neighbours.
std::optional<std::pair<DateTime, DateTime>> OpenDays(const DesignWorldData& world, DateTime today) {
    auto isOpenFromMidnight = [&](DateTime day) {
        const auto active = world.IsActiveTime(day);
        return active && !active.endHour;
    };
    const TimeSpan week = TimeSpan::FromDays(7);
    DateTime start = today, end = today.AddDays(1);
    while (end - start < week && isOpenFromMidnight(end)) end = end.AddDays(1);
    while (end - start < week && isOpenFromMidnight(start.AddDays(-1))) start = start.AddDays(-1);
    if (end - start == week) return std::nullopt;
    return std::pair(start, std::min(end, world._endDate));
}

}  // namespace

StageManager::StageManager() : StageProgress(&RegistrationTime) {}

StageManager& StageManager::Instance() {
    static StageManager manager;
    return manager;
}

void StageManager::Init() {
    StageManager fresh;
    static_cast<StageProgress&>(fresh) = *this;
    fresh._totalUser = 1;
    fresh._stageStatUpdateTime = Util::GetCurrentTime().AddDays(-1);
    *this = std::move(fresh);
}

void StageManager::SetStageList(const std::vector<Stage>& list, bool withClear) {
    StageProgress::SetStageList(list, withClear);
    Global::Instance()._accountFunctions.Set(AccountFunctions::Relic, GetRelicFunctions());
}

void StageManager::SetStageStat(const std::vector<StatGetStage>& list, int64_t totalUser) {
    _totalUser = totalUser;
    _stageStatUpdateTime = Util::GetCurrentTime();
    for (auto stat : list) {
        stat._updateTime = _stageStatUpdateTime;
        _stageStat[stat._worldId][StageNumber{stat._stageId}] = stat;
    }
}

const StatGetStage* StageManager::GetStageStat(int worldId, StageNumber stage) const {
    auto stats = Util::FindValue(_stageStat, worldId);
    return stats ? Util::FindValue(*stats, stage) : nullptr;
}

bool StageManager::AlertWorld() const {
    return std::ranges::any_of(TableManager::Get<DesignWorld>()._data,
                               [this](auto world) { return world->IsTimeWorld() && IsActive(world->_id, true); });
}

std::optional<TimeSpan> StageManager::GetRemainTime(int worldId) const {
    auto time = GetOpenTime(worldId);
    if (!time) return std::nullopt;
    return time->end - Util::GetCurrentTime();
}

std::string StageManager::GetRemainTimeString(int worldId) const {
    constexpr int closed = 57804;
    if (auto time = GetRemainTime(worldId)) return UpdateTimeLabel::GetString(UpdateTimeLabel::eType::Remain, *time);
    const bool isClosedForNow = IsOpen(worldId) && !IsActive(worldId, true);
    return isClosedForNow ? std::string(TableManager::String(closed)) : std::string();
}

std::optional<double> StageManager::GetRemainPercent(int worldId) const {
    auto time = GetOpenTime(worldId);
    if (!time || time->isEndless || time->end <= time->start) return std::nullopt;
    const TimeSpan passed = Util::GetCurrentTime() - time->start, total = time->end - time->start;
    return std::clamp(passed.TotalSeconds() / total.TotalSeconds(), 0.0, 1.0);
}

// Returns the period for which the world is open now: today's hours, the consecutive open days, the player's own time
// in this world, or otherwise the world's whole run.
std::optional<StageManager::OpenTime> StageManager::GetOpenTime(int worldId) const {
    if (!IsActive(worldId, true)) return std::nullopt;

    const DateTime now = Util::GetCurrentTime(), today = now.Date();
    auto world = TableManager::Get<DesignWorld>().GetData(worldId);
    auto registration = GetRegistration(*world);
    auto active = world->IsActiveTime(now, registration);
    if (active.startHour && active.endHour) return OpenTime{active.startHour->On(today), active.endHour->On(today)};
    if (active.dayOfWeek >= 0)
        if (auto days = OpenDays(*world, today)) return OpenTime{days->first, days->second};

    const bool isEndless = world->_endDate.Year() == DateTime::MaxValue.Year();
    if (!registration) return OpenTime{world->_startDate, world->_endDate, isEndless};
    return OpenTime{*registration, world->GetPersonalEnd(*registration), isEndless};
}

int64_t StageManager::GetPlayCount(int worldId, StageNumber stage, int64_t needItemValue) const {
    if (needItemValue < 1) return 1;
    auto designStage = TableManager::Get<DesignStage>().GetStage(worldId, stage);
    if (!designStage) return 0;
    const int64_t count = Global::Instance()._inventory.GetCount(designStage->_needItemType);
    if (count < needItemValue) return 0;
    const int64_t runs = count / needItemValue;
    const bool isKnownLimit = designStage->GetDesignWorld()->_clearLimit <= DesignWorldData::ClearLimit::Weekly;
    return isKnownLimit ? std::min(runs, GetPlayCount(worldId, stage)) : runs;
}

StageEntryCost StageManager::GetEntryCost(const DesignStageData& designStage, const EventBuffManager::Groups& groups,
                                          const EventBuffManager::Party& party) const {
    return StageEntryCost::Get(designStage, groups, party, *this, Global::Instance()._accountFunctions);
}
