#include "phone/PhoneCalls.h"

#include <utility>

#include "base/Log.h"

namespace {

constexpr size_t maxCalls = 1000;

}  // namespace

void PhoneCalls::Note(std::string call) {
    Log::Normal("Phone: " + call);
    if (_calls.size() == maxCalls) _calls.erase(_calls.begin());
    _calls.push_back(std::move(call));
}

std::vector<std::string> PhoneCalls::Take() {
    return std::exchange(_calls, {});
}
