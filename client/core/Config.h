#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "base/OrderedMap.h"

// What the downloaded configuration says: where the servers and patches are, and which switches are on.
class Config {
public:
    using Values = OrderedMap<std::string, std::string>;

    // Each takes the text of a downloaded file in place of what was known. A text that is no configuration throws and
    // changes nothing.
    static void InitEnvironmentConfig(std::string_view data);
    static void InitConnectConfig(std::string_view data);
    static void InitParticialConnectConfig(std::string_view data);
    static void InitAssetCRCConfig(std::string_view data);

    // Empty when the key is unknown.
    static std::string GetEnvironmentConfig(std::string_view key);
    static int GetEnvironmentConfig(std::string_view key, int def);  // also stands in for what is no number
    // Partial values go before those of the connection file.
    static std::string GetConnectConfig(std::string_view key);

    // Patches lie at the base followed by the platform's folder.
    static std::string GetPatchBaseDownLoadURL() { return GetEnvironmentConfig("PATCH_BASE_URL"); }
    static std::string GetTargetPlatformDownLoadURL();

    static inline Values _dicEnvironmentConfig;
    static inline Values _dicParticialConnectConfig;
    static inline Values _dicConnectConfig;
    static inline OrderedMap<uint8_t, Values> _dicAssetCRCConfig;  // by number of the platform; 1 is Android
};
