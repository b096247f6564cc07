#pragma once

#include <string_view>

#include "protocol/progress/DBGameConfigData.h"

// Settings that the game server sends at every login. Operators can switch them on for a limited time.
class DBGameConfig {
public:
    using Data = DBGameConfigData;
    using eType = DBGameConfigType;

    // Returns the first row with this type and key, even if it is switched off. An empty key matches every key.
    static const Data* Get(eType type, std::string_view key);

    // GetStr returns an empty string and GetInt returns 0 if there is no such row, or if it is switched off. If only a
    // key is given, the type is KEY_VALUE.
    static std::string GetStr(eType type) { return GetStr(type, ""); }
    static std::string GetStr(std::string_view key) { return GetStr(eType::KEY_VALUE, key); }
    static int GetInt(eType type) { return GetInt(type, ""); }
    static int GetInt(std::string_view key) { return GetInt(eType::KEY_VALUE, key); }

    static inline std::vector<Data> _list;

private:
    static std::string GetStr(eType type, std::string_view key);
    static int GetInt(eType type, std::string_view key);
};
