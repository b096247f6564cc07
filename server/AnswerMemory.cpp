#include "server/AnswerMemory.h"

const std::string* AnswerMemory::Find(const std::string& request) const {
    auto answer = _answers.find(request);
    return answer == _answers.end() ? nullptr : &answer->second;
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
