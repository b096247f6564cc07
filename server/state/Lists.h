#pragma once

#include <unordered_set>
#include <vector>

#include "base/OrderedMap.h"
#include "server/state/Refusal.h"

// Removes duplicates from the lists in a request: of several equal ids, only the first one counts.
namespace Lists {

inline std::vector<int> Distinct(const std::vector<int>& ids) {
    std::vector<int> distinct;
    std::unordered_set<int> seen;
    for (int id : ids)
        if (seen.insert(id).second) distinct.push_back(id);
    return distinct;
}

template <class Value>
OrderedMap<int, Value> Pairs(const std::vector<int>& ids, const std::vector<Value>& values) {
    RequireValid(ids.size() == values.size());
    OrderedMap<int, Value> pairs;
    for (size_t i = 0; i < ids.size(); ++i) pairs.try_emplace(ids[i], values[i]);
    return pairs;
}

}  // namespace Lists
