#pragma once

#include <string_view>

#include "protocol/progress/DBGameConfigData.h"

// Settings that the game server sends at every login. Operators switch them on for a time.
class DBGameConfig {
public:
    using Data = DBGameConfigData;
    using eType = DBGameConfigType;

    // The first row of that type and key, also while it is switched off; an empty key fits all.
    static const Data* Get(eType type, std::string_view key);

    // Empty and 0 without such a row. With a key alone, of the type KEY_VALUE.
    static std::string GetStr(eType type) { return GetStr(type, ""); }
    static std::string GetStr(std::string_view key) { return GetStr(eType::KEY_VALUE, key); }
    static int GetInt(eType type) { return GetInt(type, ""); }
    static int GetInt(std::string_view key) { return GetInt(eType::KEY_VALUE, key); }

    static inline std::vector<Data> _list;

private:
    static std::string GetStr(eType type, std::string_view key);
    static int GetInt(eType type, std::string_view key);
};
