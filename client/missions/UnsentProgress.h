#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/Fields.h"
#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "base/time/DateTime.h"

// What the server says of a record: it is in a list, or a reward was just taken off it.
enum class ServerSays { Listed, Rewarded };

// What the player has counted and the server has not booked yet, of one kind of record: of tasks by their id, of
// achievements by their step group. MissionProgressManager decides when it is reported.
template <class Record>
class UnsentProgress {
public:
    struct Entry {
        Shared<Record> record;             // the one that MissionListManager holds
        int64_t from = 0;                  // its value at the server,
        DateTime booked;                   // and when it got there
        bool isTotal = false;              // read off what the player has, and not added up
        std::optional<int64_t> sent = {};  // its value in a report that has no answer yet

        FIELDS(record, from, booked, isTotal, sent)
    };
    using Entries = OrderedMap<int, Entry>;

    const Entries& GetEntries() const { return _entries; }
    // Those of the last session count until the server's lists are here.
    void Restore(const Entries& saved);

    // The record was counted up, and this is what it was before.
    void Add(const Shared<Record>& record, const Record& before, bool isTotal);
    void Remove(int key) { _entries.erase(key); }

    // What to report. Of a report that is under way, only what was counted since.
    std::vector<Shared<Record>> GetDue(bool isUnderWay) const;
    // A report leaves its queue. Before that, the server cannot have booked it.
    void MarkSent(const std::vector<int>& keys, const std::vector<int64_t>& values);
    // A report was answered: what has not grown since is done, also what the server no longer counts.
    void Confirm(const std::vector<int>& keys, const std::vector<int64_t>& values, const std::vector<Record>& booked);

    // The server's record takes the place of the player's, and what is unsent comes on top, unless the day or week that
    // it was counted in is over.
    void Merge(const Record& record, ServerSays what);
    // The list need not be whole: a reset may name only what it has renewed.
    void MergeList(const std::vector<Record>& listed);

private:
    static bool IsBooked(const Record& record, const Entry& entry);
    static int64_t WithUnsent(const Record& record, const Entry& entry, ServerSays what);

    Entries _entries;
};
