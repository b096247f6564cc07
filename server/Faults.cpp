#include "server/Faults.h"

Fault Faults::Take(const std::string& request) {
    ++_counts[request];
    auto waiting = _waiting.find(request);
    if (waiting == _waiting.end()) return {};
    auto& faults = waiting->second;
    Fault fault = faults.front();
    if (--faults.front().times <= 0) faults.pop_front();
    if (faults.empty()) _waiting.erase(waiting);
    return fault;
}
