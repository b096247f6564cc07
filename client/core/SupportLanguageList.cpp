#include "client/core/SupportLanguageList.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "engine/device/Device.h"
#include "engine/objects/FieldReader.h"

using enum SupportLanguage::Language;

namespace {

constexpr std::pair<std::string_view, SupportLanguage::Language> languages[] = {
    {"de", German},  {"es", Spanish},  {"fr", French},     {"id", Indonesian}, {"in", Indonesian},
    {"it", Italian}, {"ja", Japanese}, {"ko", Korean},     {"pt", Portuguese}, {"ru", Russian},
    {"th", Thai},    {"tr", Turkish},  {"vi", Vietnamese},
};

bool IsSimplified(std::string_view country) {
    return country == "CN" || country == "SG";
}

}  // namespace

void SupportLanguageList::Fields(FieldReader& fields) {
    Component::Fields(fields);
    std::vector<std::string> names;
    fields("languages", names);
    for (auto& name : names) {
        if (auto language = FindEnum<SupportLanguage::Language>(name))
            _supportLanguageList.push_back(*language);
        else
            Log::Error(fmt::format("The game does not support the language {}", name));
    }
}

SupportLanguage::Language SupportLanguageList::GetCurrentSystemLanguage() {
    if (Device::IsEditor()) return Korean;
    if (Device::Language() == "zh") return IsSimplified(Device::Country()) ? Chinese_Simple : Chinese;
    for (auto& [code, language] : languages)
        if (code == Device::Language()) return language;

    return GetLocale().find("hi") != std::string::npos ? Hindi : English;
}

std::string SupportLanguageList::GetLocale() {
    if (Device::Language().empty()) return mCurrentDeviceLanguage;
    mCurrentDeviceLanguage = Device::Language() + "_" + Device::Country();
    Log::Normal("Android lang: " + mCurrentDeviceLanguage);
    return mCurrentDeviceLanguage;
}
