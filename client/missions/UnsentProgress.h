#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/Fields.h"
#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "base/time/DateTime.h"

// Why the server has sent a record: as part of a list, or because its reward was just claimed and deducted.
enum class ServerSays { Listed, Rewarded };

// Progress that the server hasn't recorded yet, for one kind of record: tasks by id, or achievements by step group.
// MissionProgressManager decides when it is reported.
template <class Record>
class UnsentProgress {
public:
    struct Entry {
        Shared<Record> record;  // shared with MissionListManager
        int64_t from = 0;       // the value that the server has
        DateTime booked;        // the progress time that the server has
        bool isTotal = false;   // whether the value is a total, such as a level reached, not a sum of single events
        std::optional<int64_t> sent = {};  // the value in a report that hasn't been answered yet

        FIELDS(record, from, booked, isTotal, sent)
    };
    using Entries = OrderedMap<int, Entry>;

    const Entries& GetEntries() const { return _entries; }
    // Restores the entries of the last session, which count until the server's lists arrive.
    void Restore(const Entries& saved);

    // Called after `record` was counted up; `before` is its previous state.
    void Add(const Shared<Record>& record, const Record& before, bool isTotal);
    void Remove(int key) { _entries.erase(key); }

    // Returns the records to report. While a report is under way, these are only the records that have changed since.
    std::vector<Shared<Record>> GetDue(bool isUnderWay) const;
    // Called when a report leaves its queue. Until then, the server can't have recorded it.
    void MarkSent(const std::vector<int>& keys, const std::vector<int64_t>& values);
    // Called when a report has been answered. Removes the entries that haven't grown since, including those that the
    // server no longer counts.
    void Confirm(const std::vector<int>& keys, const std::vector<int64_t>& values, const std::vector<Record>& booked);

    // Replaces the player's record with the server's and adds the unsent progress on top, unless the day or week in
    // which it was counted is over.
    void Merge(const Record& record, ServerSays what);
    // The list may be incomplete: the server may have no record of something whose progress was never reported.
    void MergeList(const std::vector<Record>& listed);

private:
    static bool IsBooked(const Record& record, const Entry& entry);
    static int64_t WithUnsent(const Record& record, const Entry& entry, ServerSays what);

    Entries _entries;
};
