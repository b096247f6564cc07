#pragma once

#include <string>

#include "base/EnumNames.h"
#include "base/OrderedMap.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

// Finds and downloads the configuration files. Who asked hands the text to Config.
class ConfigLoader : public Persistent<ConfigLoader> {
public:
    NESTED_ENUM(eType, Envrionment, Connect, ParticialConnect, AssetBundleCRC);
    using ResultDownLoadConfig = Callback<void(bool isResult, const std::string& strResult)>;

    // A download that keeps failing is tried 21 times before the result is false.
    void GetDownLoadConfig(eType type, ResultDownLoadConfig del);  // Envrionment or Connect
    // Beside the patches, so the environment must be known. The partial file may be missing: then its text is empty.
    void GetDownLoadParticialConnectConfig(ResultDownLoadConfig del);
    void GetAssetBundleCRCConfig(ResultDownLoadConfig del);

    // The name under which the built-in list of addresses has this build.
    static std::string GetConfig();
    static std::string GetConfigString() { return GetConfig(); }
    // Empty when the list has no such build.
    static std::string GetConfigURL(eType type, int majorVer, int middleVer, int minorVer);
    // The whole list for this client, by name.
    static OrderedMap<std::string, std::string> GetConfigURLs(eType type);

private:
    static constexpr int _failedMaxCount = 20;

    void DownLoadPatchFile(eType type, std::string_view name, ResultDownLoadConfig del);
    Routine DownLoadConfig(eType type, std::string url, ResultDownLoadConfig del);
    void End(eType type, bool isResult, ResultDownLoadConfig del, const std::string& url, const std::string& strResult);
    bool IsRetry(eType type);

    // Shared by all downloads; a success does not start the count anew.
    eType _lastType = eType::Envrionment;
    int _failedCount = 0;
};
