#include "client/player/progress/StageManager.h"

#include "base/FindValue.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/player/Global.h"
#include "client/player/PlayerHooks.h"
#include "tables/TableManager.h"

namespace {

// When the player's own time in the world began, if it has one.
std::optional<DateTime> GetRegistration(const DesignWorldData& world) {
    if (world._eventOpenCondition == DesignWorldData::EventOpenCondition::None) return std::nullopt;
    return PlayerHooks::Get().worldRegistration(world._id);
}

}  // namespace

StageManager& StageManager::Instance() {
    static StageManager manager;
    return manager;
}

void StageManager::Init() {
    StageManager fresh;
    fresh._stage = std::move(_stage);
    fresh._world = std::move(_world);
    fresh._totalUser = 1;
    fresh._stageStatUpdateTime = Util::GetCurrentTime().AddDays(-1);
    *this = std::move(fresh);
}

void StageManager::SetStageList(const std::vector<Stage>& list, bool withClear) {
    if (withClear) _stage.clear();
    for (auto& data : list) _stage[data._worldId][StageNumber{data._stage}] = data;
    UpdateContentsFunction();
}

void StageManager::SetWorldList(const std::vector<World>& list, bool withClear) {
    if (withClear) _world.clear();
    for (auto& world : list) _world[world._worldId] = world;
}

void StageManager::SetStageStat(const std::vector<StatGetStage>& list, int64_t totalUser) {
    _totalUser = totalUser;
    _stageStatUpdateTime = Util::GetCurrentTime();
    for (auto stat : list) {
        stat._updateTime = _stageStatUpdateTime;
        _stageStat[stat._worldId][StageNumber{stat._stageId}] = stat;
    }
}

const StageManager::Stages& StageManager::GetStageList(int worldId) const {
    static const Stages none;
    auto stages = Util::FindValue(_stage, worldId);
    return stages ? *stages : none;
}

const Stage* StageManager::GetStage(int worldId, StageNumber stage) const {
    return Util::FindValue(GetStageList(worldId), stage);
}

int StageManager::GetRelicGrade(const DesignStageData& designStage) const {
    auto record = GetStage(designStage);
    return record ? record->_relicGrade : 0;
}

bool StageManager::IsCurrent(int worldId, StageNumber stage) const {
    return !IsClear(worldId, stage) && (stage == StageNumber::First || IsClear(worldId, stage - 1));
}

bool StageManager::IsOpen(const DesignStageData& designStage) const {
    auto& openStage = designStage._openStage;
    return openStage.empty() || std::ranges::any_of(openStage, [&](int stage) {
               return stage == 0 || IsClear(designStage._worldId, StageNumber{stage});
           });
}

const Stage* StageManager::GetMaxClearStage(int worldId) const {
    const Stage* last = nullptr;
    for (auto& [number, stage] : GetStageList(worldId))
        if (!last || stage._stage > last->_stage) last = &stage;
    return last;
}

const Stage* StageManager::GetMaxStage(DesignWorldData::WorldType worldType) const {
    const Stage* last = nullptr;
    for (auto& [worldId, stages] : _stage) {
        auto world = TableManager::Get<DesignWorld>().GetData(worldId);
        if (!world || (worldType != DesignWorldData::WorldType::Max && worldType != world->_worldType)) continue;
        for (auto& [number, stage] : stages) {
            bool isFurther = !last || std::pair(worldId, stage._stage) > std::pair(last->_worldId, last->_stage);
            if (isFurther && stage.GetDesignStage()) last = &stage;
        }
    }
    return last;
}

float StageManager::GetMaxLoginGoldBonus() const {
    auto last = GetMaxStage(DesignWorldData::WorldType::Normal);
    auto row = last ? last->GetDesignStage() : nullptr;
    return row ? row->_loginGoldBonus : 0;
}

const StatGetStage* StageManager::GetStageStat(int worldId, StageNumber stage) const {
    auto stats = Util::FindValue(_stageStat, worldId);
    return stats ? Util::FindValue(*stats, stage) : nullptr;
}

bool StageManager::IsClearWorld(int worldId) const {
    auto& stages = GetStageList(worldId);
    return !stages.empty() && stages.size() == TableManager::Get<DesignStage>().GetDataFromWorld(worldId).size();
}

bool StageManager::IsActive(int worldId, StageNumber stage, bool openWorldCheck) const {
    using enum DesignWorldData::EventOpenCondition;
    auto world = TableManager::Get<DesignWorld>().GetData(worldId);
    if (!world || (openWorldCheck && !IsOpen(worldId))) return false;

    auto registration = GetRegistration(*world);
    if (world->_eventOpenCondition != None && !registration) return false;
    if (!world->IsActiveTime(Util::GetCurrentTime(), registration)) return false;
    return stage <= StageNumber::First || IsClear(worldId, stage - 1);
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
    constexpr int Closed = 57804;
    if (auto time = GetRemainTime(worldId)) return UpdateTimeLabel::GetString(UpdateTimeLabel::eType::Remain, *time);
    const bool isClosedForNow = IsOpen(worldId) && !IsActive(worldId, true);
    return isClosedForNow ? std::string(TableManager::String(Closed)) : std::string();
}

std::optional<double> StageManager::GetRemainPercent(int worldId) const {
    auto time = GetOpenTime(worldId);
    if (!time || time->isEndless || time->end <= time->start) return std::nullopt;
    const TimeSpan passed = Util::GetCurrentTime() - time->start, total = time->end - time->start;
    return std::clamp(passed.TotalSeconds() / total.TotalSeconds(), 0.0, 1.0);
}

// The hours, the day, the player's own time or the whole time for which the world is open now.
std::optional<StageManager::OpenTime> StageManager::GetOpenTime(int worldId) const {
    if (!IsActive(worldId, true)) return std::nullopt;

    const DateTime now = Util::GetCurrentTime(), today = now.Date();
    auto world = TableManager::Get<DesignWorld>().GetData(worldId);
    auto registration = GetRegistration(*world);
    auto active = world->IsActiveTime(now, registration);
    if (active.startHour && active.endHour) return OpenTime{active.startHour->On(today), active.endHour->On(today)};
    if (active.dayOfWeek >= 0) return OpenTime{today, today.AddDays(1)};

    const bool isEndless = world->_endDate.Year() == DateTime::MaxValue.Year();
    if (!registration) return OpenTime{world->_startDate, world->_endDate, isEndless};

    const DateTime end = world->_dayLimit > 0 ? registration->Date().AddDays(world->_dayLimit + 1)
                                              : registration->AddHours(world->_timeLimit);
    return OpenTime{*registration, std::min(end, world->_endDate), isEndless};
}

int64_t StageManager::GetPlayCount(int worldId, StageNumber stage) const {
    using enum DesignWorldData::ClearLimit;
    auto designWorld = TableManager::Get<DesignWorld>().GetData(worldId);
    if (!designWorld) return 0;

    auto record = GetStage(worldId, stage);
    auto world = Util::FindValue(_world, worldId);
    switch (designWorld->_clearLimit) {
        case None: return 1;
        case Account: return designWorld->_clearLimitCount - (record ? record->_playCount : 0);
        case Daily:
        case Weekly: return designWorld->_clearLimitCount - (world ? world->PlayCount() : 0);
    }
    return 0;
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
