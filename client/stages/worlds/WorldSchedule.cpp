#include "client/stages/worlds/WorldSchedule.h"

#include "base/Contains.h"
#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"

namespace {

struct Window {
    DateHour start = DateHour::MinValue(), end = DateHour::MaxValue();
};

DateTime NextOpening(const DesignWorldData& world, const Window& window, DateTime now) {
    const auto& days = world._openDayOfWeek;
    if (days.empty() && world._startDate <= now) return now;
    const DateTime first = std::max(now, world._startDate);
    for (int later = 0; later <= 7; ++later) {
        const DateTime start = std::max(window.start.On(first.AddDays(later)), world._startDate);
        const bool isDay = days.empty() || Util::Contains(days, static_cast<int>(start.DayOfWeek()));
        if (start > now && isDay && DateHour::IsActive(window.start, window.end, start)) return start;
    }
    return now;
}

WorldSchedule::Entry MakeEntry(Row<DesignWorldData> world, const Window& window, DateTime now) {
    const auto left = StageManager::Instance().GetRemainTime(world->_id);
    if (left && DateHour::IsActive(window.start, window.end, now)) return {world, true, *left};
    return {world, false, NextOpening(*world, window, now) - now};
}

}  // namespace

std::vector<WorldSchedule::Entry> WorldSchedule::List(int scheduleId) {
    const DateTime now = Util::GetCurrentTime();
    std::vector<Entry> entries;
    for (auto& world : TableManager::Get<DesignWorld>()._data) {
        if (world->_schedule != scheduleId || world->_endDate < now) continue;
        const size_t windows = std::min(world->_startHour.size(), world->_endHour.size());
        for (size_t i = 0; i < std::max<size_t>(windows, 1); ++i) {
            const Entry entry =
                MakeEntry(world, windows ? Window{world->_startHour[i], world->_endHour[i]} : Window{}, now);
            const bool isSoon = world->_scheduleShowTime > 0 && entry._sp.TotalDays() < world->_scheduleShowTime;
            if (entry._isActive || (isSoon && now + entry._sp <= world->_endDate)) entries.push_back(entry);
        }
    }
    std::ranges::stable_sort(entries, {}, [](const Entry& entry) { return std::pair(!entry._isActive, entry._sp); });
    return entries;
}
