#pragma once

#include <deque>
#include <string>
#include <unordered_map>

class Database;

// What was answered lately. A client whose answer got lost sends the same request again, and it must not be carried out
// twice, not even by a server that was killed and started again meanwhile. That one knows what was done, but no longer
// the answer: answers may hold secrets, and are not stored.
class AnswerMemory {
public:
    explicit AnswerMemory(Database& database);

    const std::string* Find(const std::string& request) const;  // none: a new request; empty: the answer is lost
    void Book(const std::string& request);                      // within the transaction that carries it out
    void Keep(const std::string& request, const std::string& answer);

private:
    // Both are far more than comes in while a client still tries again.
    static constexpr size_t _mostBytes = 64 << 20;
    static constexpr int _mostBooked = 10'000;

    Database& _database;
    std::unordered_map<std::string, std::string> _answers;
    std::deque<std::string> _order;
    size_t _bytes = 0;
};
