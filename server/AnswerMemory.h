#pragma once

#include <deque>
#include <string>
#include <unordered_map>

// What was answered lately. A client whose answer got lost sends the same request again, and it must not be carried out
// twice.
class AnswerMemory {
public:
    const std::string* Find(const std::string& request) const;  // none: a new request
    void Keep(const std::string& request, const std::string& answer);

private:
    static constexpr size_t _mostBytes = 64 << 20;  // far more than comes in while a client still tries again

    std::unordered_map<std::string, std::string> _answers;
    std::deque<std::string> _order;
    size_t _bytes = 0;
};
