#include "tables/stages/DesignWorld.h"

#include "base/Contains.h"
#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/reading/RowLists.h"
#include "tables/stages/DesignStage.h"

bool DesignWorldData::IsAutoAdvance() const {
    switch (_worldMakeType) {
        case WorldMakeType::World:
        case WorldMakeType::Tower:
        case WorldMakeType::Fragment:
        case WorldMakeType::World2D: return true;
        default: return false;
    }
}

DesignWorldData::WorldEvent DesignWorldData::GetWorldEvent() const {
    if (_openDayOfWeek.empty()) return HasDates() ? WorldEvent::Advent : WorldEvent::Normal;
    return HasDates() || IsTimeWorld() ? WorldEvent::TimeEvent : WorldEvent::Daliy;
}

DateTime DesignWorldData::GetPersonalEnd(DateTime registrationTime) const {
    const DateTime start = _dayLimit > 0 ? registrationTime.Date() : registrationTime;
    const double hours = _dayLimit > 0 ? (_dayLimit + 1.0) * 24 : _timeLimit;
    return hours < (_endDate - start).TotalHours() ? start.AddHours(hours) : _endDate;
}

DesignWorldData::ActiveTime DesignWorldData::IsActiveTime(DateTime curTime,
                                                          std::optional<DateTime> registrationTime) const {
    if (curTime < _startDate || _endDate < curTime) return {};
    if (registrationTime)
        return {.isActive = HasPersonalTimeLimit() && *registrationTime <= curTime &&
                            curTime <= GetPersonalEnd(*registrationTime)};

    int today = static_cast<int>(curTime.DayOfWeek());
    if (_openDayOfWeek.empty()) return CheckHour(curTime);
    if (!Util::Contains(_openDayOfWeek, today)) return {};
    auto active = CheckHour(curTime);
    active.dayOfWeek = today;
    return active;
}

DesignWorldData::ActiveTime DesignWorldData::CheckHour(DateTime curTime) const {
    for (size_t i = 0; i < std::min(_startHour.size(), _endHour.size()); ++i) {
        if (!DateHour::IsActive(_startHour[i], _endHour[i], curTime)) continue;
        if (_endHour[i] == DateHour::MaxValue()) return {.isActive = true};
        return {.isActive = true, .startHour = _startHour[i], .endHour = _endHour[i]};
    }
    return {};
}

bool DesignWorldData::CheckCondition() const {
    auto& player = PlayerFacts::Get();
    switch (_eventOpenCondition) {
        case EventOpenCondition::CreateTime:
            return (Util::GetCurrentTime() - player.CreateTime()).TotalDays() >= _eventOpenValue;
        case EventOpenCondition::WorldClear: {
            auto stage = TableManager::Get<DesignStage>().GetData(_eventOpenValue);
            return stage && player.IsWorldClear(stage->_worldId);
        }
        case EventOpenCondition::EnterWorld: return DesignWorld::IsOpen(_eventOpenValue);
        default: return true;
    }
}

bool DesignWorldData::CheckWorld(int enteredWorldId) const {
    if (_eventOpenCondition != EventOpenCondition::EnterWorld) return true;
    return enteredWorldId > 0 && enteredWorldId == _eventOpenValue && DesignWorld::IsOpen(_id);
}

bool DesignWorld::IsOpen(int worldId) {
    auto world = TableManager::Get<DesignWorld>().GetData(worldId);
    return world && DesignStage::HasPassed(world->_openWorld);
}

std::vector<Row<DesignWorldData>> DesignWorld::GetOpenConditionList() const {
    std::vector<Row<Data>> worlds;
    for (auto& row : _data)
        if (row->_eventOpenCondition != Data::EventOpenCondition::None) worlds.push_back(row);
    return worlds;
}

std::pair<int, int> DesignWorld::GetWorldIdRange(Data::WorldType worldType) const {
    std::pair range(INT32_MAX, INT32_MIN);
    for (auto& row : _data) {
        if (worldType != Data::WorldType::Max && worldType != row->_worldType) continue;
        range = {std::min(range.first, row->_id), std::max(range.second, row->_id)};
    }
    return range;
}

bool DesignWorld::CheckRow(Data& row) {
    row._startHour = RowLists::Hours(row._strStartHour, DateHour::MinValue());
    row._endHour = RowLists::Hours(row._strEndHour, DateHour::MaxValue());
    std::erase_if(row._openDayOfWeek, [](int day) { return day < 0 || day > 6; });
    if (row._startHour.size() != row._endHour.size())
        Log::Format("id {0} error : Temp._startHour.Count != Temp._endHour.Count", {row._id});
    return true;
}

void DesignWorld::CalcRow(Data& row) {
    if (row._openWorld > 0) _dicOpenWorld[row._openWorld].push_back(row._id);
}

MAKE_TABLE(DesignWorld)
MAKE_TABLE(DesignWorldSchedule)
MAKE_TABLE(DesignDungeonGateCategory)
