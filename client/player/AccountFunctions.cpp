#include "client/player/AccountFunctions.h"

#include "base/OrderedMap.h"

void AccountFunctions::Set(Source source, Functions functions) {
    _sources[source] = std::move(functions);
    _isStale = true;
}

const AccountFunctions::Functions& AccountFunctions::Merged() const {
    if (!_isStale) return _merged;

    OrderedMap<int, OrderedMap<int, ContentsFunctionData>> groups;
    for (auto& source : _sources) {
        for (auto& function : source) {
            auto& sum = groups[function._designId][function._condition];
            sum._designId = function._designId;
            sum._condition = function._condition;
            sum._value += function._value;
            sum._valuePlus += function._valuePlus;
        }
    }
    _merged.clear();
    for (auto& [designId, conditions] : groups)
        for (auto& [condition, sum] : conditions) _merged.push_back(sum);
    _isStale = false;
    return _merged;
}
