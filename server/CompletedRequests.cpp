#include "server/CompletedRequests.h"

#include "server/state/Database.h"

CompletedRequests::CompletedRequests(Database& database, size_t maxBytes) : _database(database), _maxBytes(maxBytes) {
    database.Run(
        "CREATE TABLE IF NOT EXISTS carriedOut (request TEXT PRIMARY KEY, time INTEGER NOT NULL) WITHOUT ROWID");
    database.Run("CREATE INDEX IF NOT EXISTS carriedOutTimes ON carriedOut (time)");
    database.Run("DROP TABLE IF EXISTS booked");  // left by an older server
}

std::optional<std::string> CompletedRequests::Find(const std::string& request) {
    if (auto kept = _answers.find(request); kept != _answers.end()) return kept->second;
    if (_database.First<int>("SELECT 1 FROM carriedOut WHERE request = ?", request)) return "";
    return std::nullopt;
}

void CompletedRequests::Record(const std::string& request, Clock::time_point now) {
    _database.Run("DELETE FROM carriedOut WHERE time < ?", Clock::to_time_t(now - span));
    _database.Run("INSERT INTO carriedOut VALUES (?, ?)", request, Clock::to_time_t(now));
}

void CompletedRequests::Keep(const std::string& request, const std::string& answer, Clock::time_point now) {
    if (answer.size() > _maxBytes || !_answers.emplace(request, answer).second) return;
    _order.push_back({now, request});
    for (_bytes += answer.size(); _bytes > _maxBytes || _order.front().time < now - span; _order.pop_front()) {
        auto oldest = _answers.find(_order.front().request);
        _bytes -= oldest->second.size();
        _answers.erase(oldest);
    }
}
