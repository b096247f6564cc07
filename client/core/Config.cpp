#include "client/core/Config.h"

#include <fmt/format.h>

#include "base/FindValue.h"
#include "base/numbers/Numbers.h"
#include "base/time/GameClock.h"
#include "engine/device/Device.h"
#include "tables/reading/RowReader.h"

namespace {

void ReadFile(std::string_view data, const std::function<void(RowReader&)>& readRow) {
    std::string xml(data);
    ReadRows(xml, readRow);
}

Config::Values ReadValues(std::string_view data, const char* keyColumn) {
    Config::Values values;
    ReadFile(data, [&](RowReader& row) {
        std::string key, value;
        row(keyColumn, key);
        row("Value", value);
        if (!values.try_emplace(key, value).second) throw std::invalid_argument(fmt::format("{} is listed twice", key));
    });
    return values;
}

std::string Find(const Config::Values& values, std::string_view key) {
    auto* value = Util::FindValue(values, key);
    return value ? *value : std::string();
}

}  // namespace

void Config::InitEnvironmentConfig(std::string_view data) {
    _dicEnvironmentConfig = ReadValues(data, "Environment");
    Util::UseServerTime(GetEnvironmentConfig("SERVERTIME_ENABLE", 0) == 1);
}

void Config::InitConnectConfig(std::string_view data) {
    _dicConnectConfig = ReadValues(data, "Name");
}

void Config::InitParticialConnectConfig(std::string_view data) {
    _dicParticialConnectConfig = ReadValues(data, "Name");
}

void Config::InitAssetCRCConfig(std::string_view data) {
    OrderedMap<uint8_t, Values> platforms;
    ReadFile(data, [&](RowReader& row) {
        uint8_t platform = 0;
        std::string key, value;
        row("platform", platform);
        row("Key", key);
        row("Value", value);
        platforms[platform].try_emplace(key, value);
    });
    _dicAssetCRCConfig = std::move(platforms);
}

std::string Config::GetEnvironmentConfig(std::string_view key) {
    return Find(_dicEnvironmentConfig, key);
}

int Config::GetEnvironmentConfig(std::string_view key, int def) {
    return TryParseNumber<int32_t>(GetEnvironmentConfig(key)).value_or(def);
}

std::string Config::GetConnectConfig(std::string_view key) {
    return Find(_dicParticialConnectConfig.contains(key) ? _dicParticialConnectConfig : _dicConnectConfig, key);
}

std::string Config::GetTargetPlatformDownLoadURL() {
    return GetEnvironmentConfig(Device::IsIPhone() ? "PATH_IOS" : "PATH_ANDROID");
}
