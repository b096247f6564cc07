#pragma once

#include <string>

#include "base/EnumNames.h"
#include "base/OrderedMap.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

// Finds and downloads the configuration files. The caller passes their text on to Config.
class ConfigLoader : public Persistent<ConfigLoader> {
public:
    NESTED_ENUM(eType, Envrionment, Connect, ParticialConnect, AssetBundleCRC);
    using ResultDownLoadConfig = Callback<void(bool isResult, const std::string& strResult)>;

    // A download that keeps failing is tried up to 21 times before the result is false.
    void GetDownLoadConfig(eType type, ResultDownLoadConfig del);  // `type` is Envrionment or Connect
    // These files lie beside the patches, so load the environment configuration first. The partial file may be missing;
    // the result is then true with an empty string.
    void GetDownLoadParticialConnectConfig(ResultDownLoadConfig del);
    void GetAssetBundleCRCConfig(ResultDownLoadConfig del);

    // Returns the name that this build has in the built-in list of addresses.
    static std::string GetConfig();
    static std::string GetConfigString() { return GetConfig(); }
    // Returns the URL of this build's configuration, or of the one that a developer has chosen. Returns an empty string
    // if the list contains neither.
    static std::string GetConfigURL(eType type, int majorVer, int middleVer, int minorVer);
    // Returns all URLs for this client version, by name of the configuration.
    static OrderedMap<std::string, std::string> GetConfigURLs(eType type);

private:
    static constexpr int _failedMaxCount = 20;

    void DownLoadPatchFile(eType type, std::string_view name, ResultDownLoadConfig del);
    Routine DownLoadConfig(eType type, std::string url, ResultDownLoadConfig del);
    void End(eType type, bool isResult, ResultDownLoadConfig del, const std::string& url, const std::string& strResult);
    bool IsRetry(eType type);

    // Shared by all downloads. A success doesn't reset the count.
    eType _lastType = eType::Envrionment;
    int _failedCount = 0;
};
