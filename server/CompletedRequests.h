#pragma once

#include <chrono>
#include <deque>
#include <optional>
#include <string>
#include <unordered_map>

class Database;

// Remembers which requests of the last ten minutes have changed something, and their answers. If an answer gets lost,
// the client sends the same request again, which must not be carried out twice. This also holds if the memory for
// answers is full, or if the server was killed and restarted in between. In both cases the server knows that the
// request was carried out, but has lost the answer: answers may contain secrets, so they aren't stored on disk.
class CompletedRequests {
public:
    using Clock = std::chrono::system_clock;
    static constexpr std::chrono::minutes span{10};  // much longer than a client keeps trying

    explicit CompletedRequests(Database& database, size_t maxBytes = 64 << 20);

    std::optional<std::string> Find(const std::string& request);  // nullopt: a new request; empty: the answer is lost
    // Must be called within the request's transaction.
    void Record(const std::string& request, Clock::time_point now = Clock::now());
    void Keep(const std::string& request, const std::string& answer, Clock::time_point now = Clock::now());

private:
    struct Kept {
        Clock::time_point time;
        std::string request;
    };

    Database& _database;
    const size_t _maxBytes;
    std::unordered_map<std::string, std::string> _answers;
    std::deque<Kept> _order;
    size_t _bytes = 0;
};
