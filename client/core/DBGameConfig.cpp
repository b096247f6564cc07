#include "client/core/DBGameConfig.h"

#include <algorithm>

const DBGameConfig::Data* DBGameConfig::Get(eType type, std::string_view key) {
    auto row = std::ranges::find_if(
        _list, [&](const Data& data) { return data._type == type && (key.empty() || data._key == key); });
    return row == _list.end() ? nullptr : &*row;
}

std::string DBGameConfig::GetStr(eType type, std::string_view key) {
    auto row = Get(type, key);
    return row ? row->_strValue() : "";
}

int DBGameConfig::GetInt(eType type, std::string_view key) {
    auto row = Get(type, key);
    return row ? row->_value() : 0;
}
