#pragma once

#include <chrono>
#include <deque>
#include <optional>
#include <string>
#include <unordered_map>

class Database;

// The requests of the last ten minutes that have changed something, with their answers. A client whose answer got lost
// sends the same request again, and it must not be carried out twice: not on a busy server, whose memory is full, and
// not on one that was killed and started again meanwhile. Such servers still know what was done, but no longer the
// answer: answers may hold secrets, and are not stored.
class AnswerMemory {
public:
    using Clock = std::chrono::system_clock;
    static constexpr std::chrono::minutes span{10};  // far more than a client tries again

    explicit AnswerMemory(Database& database, size_t mostBytes = 64 << 20);

    std::optional<std::string> Find(const std::string& request);  // none: a new request; empty: the answer is lost
    void Book(const std::string& request, Clock::time_point now = Clock::now());  // in the request's own transaction
    void Keep(const std::string& request, const std::string& answer, Clock::time_point now = Clock::now());

private:
    struct Kept {
        Clock::time_point time;
        std::string request;
    };

    Database& _database;
    const size_t _mostBytes;
    std::unordered_map<std::string, std::string> _answers;
    std::deque<Kept> _order;
    size_t _bytes = 0;
};
