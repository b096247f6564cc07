#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "base/OrderedMap.h"

// The downloaded configuration: the addresses of the servers and patches, and the switches for features.
class Config {
public:
    using Values = OrderedMap<std::string, std::string>;

    // Each Init function replaces the known values with those of a downloaded file. An invalid text throws and changes
    // nothing.
    static void InitEnvironmentConfig(std::string_view data);
    static void InitConnectConfig(std::string_view data);
    static void InitParticialConnectConfig(std::string_view data);
    static void InitAssetCRCConfig(std::string_view data);

    // Returns an empty string if the key is unknown.
    static std::string GetEnvironmentConfig(std::string_view key);
    static int GetEnvironmentConfig(std::string_view key, int def);  // also returns `def` if the value isn't a number
    // Values of the partial file take precedence over those of the connection file.
    static std::string GetConnectConfig(std::string_view key);

    // Patches are at the base URL followed by the platform's folder.
    static std::string GetPatchBaseDownLoadURL() { return GetEnvironmentConfig("PATCH_BASE_URL"); }
    static std::string GetTargetPlatformDownLoadURL();

    static inline Values _dicEnvironmentConfig;
    static inline Values _dicParticialConnectConfig;
    static inline Values _dicConnectConfig;
    static inline OrderedMap<uint8_t, Values> _dicAssetCRCConfig;  // by number of the platform; 1 is Android
};
