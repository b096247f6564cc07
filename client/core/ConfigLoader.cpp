#include "client/core/ConfigLoader.h"

#include <fmt/format.h>

#include <pugixml.hpp>

#include "base/Log.h"
#include "base/program/Settings.h"
#include "base/text/TextFormat.h"
#include "client/core/Config.h"
#include "client/core/Option.h"
#include "client/program/Program.h"
#include "engine/device/Device.h"
#include "engine/files/XmlFile.h"
#include "engine/web/Web.h"
#include "protocol/requests/System.h"

namespace {

const char* AddressColumn(ConfigLoader::eType type) {
    return type == ConfigLoader::eType::Connect ? "ConnectConfigURL" : "ConfigURL";
}

OrderedMap<std::string, std::string> ReadURLs(ConfigLoader::eType type, int major, int middle, int minor) {
    OrderedMap<std::string, std::string> urls;
    auto document = XmlFile::Read("Config");
    if (!document) return urls;
    for (auto row : document->child("Root").children("Config")) {
        auto url = FormatText(row.attribute(AddressColumn(type)).value(), major, middle, minor, Program::ServerUrl());
        urls.try_emplace(row.attribute("ConfigName").value(), url.starts_with('/') ? Program::ServerUrl() + url : url);
    }
    return urls;
}

// Returns the URL that a developer has chosen, if the list still has one under that name. Otherwise, deletes the choice
// and returns the URL of this build.
std::string URLInUse(OrderedMap<std::string, std::string> urls) {
    const std::string chosen =
        Device::IsEditor() ? Option::GetOption(Option::OptionType::SelectedConfig, "") : std::string();
    if (!urls[chosen].empty()) return urls[chosen];
    if (!chosen.empty()) Option::SetOption(Option::OptionType::SelectedConfig, "");
    return urls[ConfigLoader::GetConfig()];
}

}  // namespace

std::string ConfigLoader::GetConfig() {
    std::string name;
    for (auto part : {"CONFIG_REGION", "CONFIG_PLATFORM", "CONFIG_ENVIRONMENT", "CONFIG_SUFFIX"}) {
        auto& value = Settings::Get(part);
        if (!name.empty() && !value.empty()) name += '_';
        name += value;
    }
    return name;
}

std::string ConfigLoader::GetConfigURL(eType type, int majorVer, int middleVer, int minorVer) {
    return URLInUse(ReadURLs(type, majorVer, middleVer, minorVer));
}

OrderedMap<std::string, std::string> ConfigLoader::GetConfigURLs(eType type) {
    auto& version = Vorlith::System::version;
    return ReadURLs(type, version.CLIENT_MAJOR_VERSION, version.CLIENT_MIDDLE_VERSION, version.CLIENT_MINOR_VERSION);
}

void ConfigLoader::GetDownLoadConfig(eType type, ResultDownLoadConfig del) {
    auto url = URLInUse(GetConfigURLs(type));
    if (url.empty()) {
        Option::SetOption(Option::OptionType::SelectedConfig, "");  // URLInUse deletes the choice only in the editor
        return del(false, "");
    }
    Log::Normal(fmt::format("Start Download connectConfig - {}", url));
    Run(DownLoadConfig(type, url, del));
}

void ConfigLoader::GetDownLoadParticialConnectConfig(ResultDownLoadConfig del) {
    DownLoadPatchFile(eType::ParticialConnect, "ConnectConfig.xml", del);
}

void ConfigLoader::GetAssetBundleCRCConfig(ResultDownLoadConfig del) {
    DownLoadPatchFile(eType::AssetBundleCRC, "AssetBundleCRC.xml", del);
}

void ConfigLoader::DownLoadPatchFile(eType type, std::string_view name, ResultDownLoadConfig del) {
    auto url = Config::GetPatchBaseDownLoadURL() + Config::GetTargetPlatformDownLoadURL();
    url += name;
    Log::Normal(fmt::format("Start Download {} - {}", EnumName(type), url));
    Run(DownLoadConfig(type, url, del));
}

Routine ConfigLoader::DownLoadConfig(eType type, std::string url, ResultDownLoadConfig del) {
    co_await EndOfFrame();
    auto request = Web::Get(url, {.headers = {"Cache-Control: no-store"}});
    co_await request;
    if (request->IsSuccess()) {
        End(type, true, del, url, request->Body());
    } else {
        Log::Error(
            fmt::format("WebException to download a config. ErrorMessage: {}, Url: {}", request->Failure(), url));
        End(type, type == eType::ParticialConnect, del, url, "");
    }
}

void ConfigLoader::End(eType type, bool isResult, ResultDownLoadConfig del, const std::string& url,
                       const std::string& strResult) {
    Log::Normal(fmt::format("End() {} : {}", EnumName(type), isResult));
    if (!isResult && IsRetry(type))
        Run(DownLoadConfig(type, url, del));
    else
        del(isResult, strResult);
}

bool ConfigLoader::IsRetry(eType type) {
    _failedCount = type == _lastType ? _failedCount + 1 : 1;
    _lastType = type;
    Log::Normal(fmt::format("End() {} : {} / {}", EnumName(type), _failedCount, _failedMaxCount));
    return _failedCount <= _failedMaxCount;
}
