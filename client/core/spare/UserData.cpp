#include "client/core/spare/UserData.h"

#include <fmt/format.h>

#include <cmath>

#include "base/codes/TextCode.h"
#include "base/numbers/Random.h"
#include "base/program/Settings.h"
#include "engine/device/Preferences.h"

namespace {

std::string RecordKey(std::string_view key) {
    return fmt::format("{}_encryption_check", key);
}

std::string UsedKey(std::string_view key) {
    return fmt::format("{}_used_key", key);
}

// Only the first three decimals are checked.
std::string TextOf(float value) {
    return fmt::format("{:.0f}", std::floor(value * 1000));
}

std::string Record(std::string_view type, size_t index, std::string_view value) {
    return UserData::Md5(
        fmt::format("{}_{}_{}_{}", type, Settings::Get("PREFERENCE_SALT"), UserData::keys.at(index), value));
}

}  // namespace

void UserData::SetInt(std::string_view key, int value) {
    SaveEncryption(key, "int", std::to_string(value));
    Preferences::SetInt(key, value);
    Preferences::Save();
}

void UserData::SetFloat(std::string_view key, float value) {
    SaveEncryption(key, "float", TextOf(value));
    Preferences::SetFloat(key, value);
    Preferences::Save();
}

void UserData::SetString(std::string_view key, std::string_view value) {
    SaveEncryption(key, "string", value);
    Preferences::SetText(key, value);
    Preferences::Save();
}

int UserData::GetInt(std::string_view key, int defaultValue) {
    int value = Preferences::GetInt(key);
    return CheckEncryption(key, "int", std::to_string(value)) ? value : defaultValue;
}

float UserData::GetFloat(std::string_view key, float defaultValue) {
    float value = Preferences::GetFloat(key);
    return CheckEncryption(key, "float", TextOf(value)) ? value : defaultValue;
}

std::string UserData::GetString(std::string_view key, std::string_view defaultValue) {
    auto value = Preferences::GetText(key);
    return CheckEncryption(key, "string", value) ? value : std::string(defaultValue);
}

bool UserData::HasKey(std::string_view key) {
    return Preferences::Has(key);
}

void UserData::DeleteKey(std::string_view key) {
    Preferences::DeleteKey(key);
    Preferences::DeleteKey(RecordKey(key));
    Preferences::DeleteKey(UsedKey(key));
}

void UserData::DeleteAll() {
    Preferences::DeleteAll();
}

std::string UserData::Md5(std::string_view strToEncrypt) {
    return Util::md5_hash(strToEncrypt);
}

void UserData::SaveEncryption(std::string_view key, std::string_view type, std::string_view value) {
    if (keys.empty()) throw std::logic_error("protected preferences have no salt words yet");
    int index = Util::Next(static_cast<int>(keys.size()));
    Preferences::SetText(RecordKey(key), Record(type, index, value));
    Preferences::SetInt(UsedKey(key), index);
}

bool UserData::CheckEncryption(std::string_view key, std::string_view type, std::string_view value) {
    // The index comes from the preferences, too, so someone may have changed it.
    int index = Preferences::GetInt(UsedKey(key), -1);
    return index >= 0 && index < std::ssize(keys) && Preferences::GetText(RecordKey(key)) == Record(type, index, value);
}
