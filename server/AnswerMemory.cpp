#include "server/AnswerMemory.h"

#include "base/FindValue.h"

const std::string* AnswerMemory::Find(const std::string& request) const {
    return Util::FindValue(_answers, request);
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
