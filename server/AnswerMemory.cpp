#include "server/AnswerMemory.h"

#include "base/FindValue.h"
#include "server/state/Database.h"

AnswerMemory::AnswerMemory(Database& database) : _database(database) {
    database.Run("CREATE TABLE IF NOT EXISTS booked (id INTEGER PRIMARY KEY, request TEXT NOT NULL)");
    for (auto& request : database.All<std::string>("SELECT request FROM booked ORDER BY id")) Keep(request, "");
}

const std::string* AnswerMemory::Find(const std::string& request) const {
    return Util::FindValue(_answers, request);
}

void AnswerMemory::Book(const std::string& request) {
    _database.Run("INSERT INTO booked (request) VALUES (?)", request);
    _database.Run("DELETE FROM booked WHERE id <= ?", _database.LastId() - _mostBooked);
}

void AnswerMemory::Keep(const std::string& request, const std::string& answer) {
    if (!_answers.emplace(request, answer).second) return;
    _order.push_back(request);
    for (_bytes += answer.size(); _bytes > _mostBytes; _order.pop_front()) {
        auto oldest = _answers.find(_order.front());
        _bytes -= oldest->second.size();
        _answers.erase(oldest);
    }
}
