#include "server/Faults.h"

#include <functional>

namespace {

constexpr size_t strikesOneIn = 3;

// Chooses one request in three. The choice looks random, but is the same in every run, even if requests that were sent
// together arrive in a different order.
bool IsStruck(const std::string& request, int count) {
    return std::hash<std::string>()(request + std::to_string(count)) % strikesOneIn == 0;
}

}  // namespace

Fault Faults::Take(const std::string& request) {
    const int count = ++_counts[request];
    auto waiting = _waiting.find(request);
    if (waiting == _waiting.end() && IsStruck(request, count)) waiting = _waiting.find("Any");
    if (waiting == _waiting.end()) return {};
    auto& faults = waiting->second;
    Fault fault = faults.front();
    if (--faults.front().times <= 0) faults.pop_front();
    if (faults.empty()) _waiting.erase(waiting);
    return fault;
}
