#pragma once

namespace Util {

// Returns a pointer to the value stored under a key, or nullptr.
template <class Map, class Key>
auto* FindValue(Map& map, const Key& key) {
    auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
}

}  // namespace Util
