#include "client/missions/UnsentProgress.h"

#include <algorithm>

#include "base/FindValue.h"
#include "base/time/GameClock.h"
#include "client/missions/MissionListManager.h"
#include "protocol/missions/AchievementData.h"
#include "protocol/missions/MissionProgressData.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"

namespace {

// Overloads for the differences between task and achievement records.

int KeyOf(const MissionProgressData& task) {
    return task._missionListId;
}
int KeyOf(const AchievementData& achievement) {
    return achievement._stepGroup;
}

auto& TimeOf(auto& record) {
    if constexpr (requires { record._progressTime; })
        return record._progressTime;
    else
        return record._lastProgressTime;
}

// A content update may have removed the row.
bool HasRow(const MissionProgressData& task) {
    return task.GetDesignMissionList() && task.GetDesignMission();
}
bool HasRow(const AchievementData& achievement) {
    return bool(achievement.GetDesignAchievement());
}

MissionProgressData EmptyProgress(const MissionProgressData& task, DateTime since) {
    return {*task.GetDesignMissionList(), since};
}
AchievementData EmptyProgress(const AchievementData& achievement, DateTime since) {
    return {*achievement.GetDesignAchievement(), since};
}

int64_t Capped(const MissionProgressData& task, int64_t value) {
    return task._isReward ? task._curValue : std::min(value, task.GetCap());
}
int64_t Capped(const AchievementData&, int64_t value) {
    return value;
}

bool IsPeriodOver(const MissionProgressData& counted, DateTime now) {
    return counted.GetDesignMission()->IsPeriodOver(counted._progressTime, now);
}
bool IsPeriodOver(const AchievementData& counted, DateTime now) {
    return counted._lastProgressTime < now && counted.IsOfEarlierDay(now);
}

Shared<MissionProgressData> PutIntoList(const MissionProgressData& task) {
    return MissionListManager::Instance().SetMissionProgress(task);
}
Shared<AchievementData> PutIntoList(const AchievementData& achievement) {
    return MissionListManager::Instance().SetAchievement(achievement);
}

}  // namespace

template <class Record>
void UnsentProgress<Record>::Restore(const Entries& saved) {
    _entries.clear();
    for (auto& [key, entry] : saved) {
        if (!HasRow(*entry.record)) continue;
        _entries[key] = entry;
        _entries[key].record = PutIntoList(*entry.record);
    }
}

template <class Record>
void UnsentProgress<Record>::Add(const Shared<Record>& record, const Record& before, bool isTotal) {
    // Only the first call sees the server's value, so an existing entry keeps its `from` and `booked`.
    auto& entry = _entries.try_emplace(KeyOf(before), Entry{{}, before._curValue, TimeOf(before)}).first->second;
    entry.record = record;
    entry.isTotal = isTotal;
}

template <class Record>
std::vector<Shared<Record>> UnsentProgress<Record>::GetDue(bool isUnderWay) const {
    std::vector<Shared<Record>> due;
    for (auto& [key, entry] : _entries)
        if (!isUnderWay || entry.sent != entry.record->_curValue) due.push_back(entry.record);
    return due;
}

template <class Record>
void UnsentProgress<Record>::MarkSent(const std::vector<int>& keys, const std::vector<int64_t>& values) {
    for (size_t i = 0; i < keys.size(); ++i)
        if (auto* entry = Util::FindValue(_entries, keys[i])) entry->sent = values[i];
}

template <class Record>
void UnsentProgress<Record>::Confirm(const std::vector<int>& keys, const std::vector<int64_t>& values,
                                     const std::vector<Record>& booked) {
    for (size_t i = 0; i < keys.size(); ++i) {
        auto found = _entries.find(keys[i]);
        if (found == _entries.end()) continue;
        auto& entry = found->second;
        const bool isAll = entry.record->_curValue <= values[i];
        auto answered = std::ranges::find(booked, keys[i], [](auto& each) { return KeyOf(each); });
        if (answered != booked.end()) {
            auto record = *answered;
            // The server's record may predate the report, so the reported value counts too, unless its period is over.
            if (!IsPeriodOver(*entry.record, TimeOf(record)))
                record._curValue = Capped(record, std::max(record._curValue, values[i]));
            entry.from = record._curValue;
            entry.booked = TimeOf(record);
            if (isAll) PutIntoList(record);
        }
        if (entry.sent == values[i]) entry.sent.reset();
        if (isAll) _entries.erase(found);
    }
}

// The server may have recorded a report whose response was lost, and may have deducted a claimed reward since. Its
// record then has a different time, and the reported progress must not be counted again.
template <class Record>
bool UnsentProgress<Record>::IsBooked(const Record& record, const Entry& entry) {
    return entry.sent && TimeOf(record) != entry.booked;
}

template <class Record>
int64_t UnsentProgress<Record>::WithUnsent(const Record& record, const Entry& entry, ServerSays what) {
    const int64_t counted = entry.record->_curValue;
    if (what != ServerSays::Rewarded && entry.isTotal) return std::max(record._curValue, counted);
    return record._curValue + std::max<int64_t>(0, counted - (IsBooked(record, entry) ? *entry.sent : entry.from));
}

template <class Record>
void UnsentProgress<Record>::Merge(const Record& record, ServerSays what) {
    if (!HasRow(record)) return;
    const int key = KeyOf(record);
    auto merged = record;
    Entry unsent{{}, record._curValue, TimeOf(record)};
    if (auto found = _entries.find(key); found != _entries.end()) {
        auto& entry = found->second;
        if (what == ServerSays::Rewarded || !IsPeriodOver(*entry.record, TimeOf(record))) {
            merged._curValue = Capped(record, WithUnsent(record, entry, what));
            TimeOf(merged) = TimeOf(*entry.record);
            unsent.isTotal = entry.isTotal;
            // The report may still get recorded: this record can be older than the report.
            if (what != ServerSays::Rewarded && !IsBooked(record, entry)) unsent.sent = entry.sent;
        }
        _entries.erase(found);
    }
    const bool isMore = merged._curValue > record._curValue;
    unsent.record = PutIntoList(isMore ? merged : record);  // `record` has the server's time, which the next Add needs
    if (isMore) _entries[key] = unsent;
}

template <class Record>
void UnsentProgress<Record>::MergeList(const std::vector<Record>& listed) {
    for (auto& record : listed) Merge(record, ServerSays::Listed);
    // An entry that isn't listed was never reported. It stays as it is until its day or week is over.
    const DateTime midnight = Util::GetCurrentDayAtMidnight();
    for (auto& [key, entry] : OrderedMap(_entries)) {
        if (std::ranges::count(listed, key, [](auto& each) { return KeyOf(each); }) > 0) continue;
        if (IsPeriodOver(*entry.record, midnight)) {
            PutIntoList(EmptyProgress(*entry.record, midnight));
            _entries.erase(key);
        } else {
            _entries[key].record = PutIntoList(*entry.record);
        }
    }
}

template class UnsentProgress<MissionProgressData>;
template class UnsentProgress<AchievementData>;
