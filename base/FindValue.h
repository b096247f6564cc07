#pragma once

namespace Util {

// What a map holds under a key, or none.
template <class Map, class Key>
auto* FindValue(Map& map, const Key& key) {
    auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
}

}  // namespace Util
