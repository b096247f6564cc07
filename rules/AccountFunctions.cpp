#include "rules/AccountFunctions.h"

#include "base/OrderedMap.h"
#include "tables/TableManager.h"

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
    _mergedByType.clear();
    for (auto& [designId, conditions] : groups)
        for (auto& [condition, sum] : conditions) _merged.push_back(sum);
    _isStale = false;
    return _merged;
}

const AccountFunctions::Functions& AccountFunctions::Merged(Type type) const {
    auto& functions = Merged();
    if (_mergedByType.empty())
        for (auto& function : functions)
            if (auto row = TableManager::Get<DesignContentsFunction>().GetData(function._designId))
                _mergedByType[row->_functionType].push_back(function);
    return _mergedByType[type];
}
