#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

#include "base/FindValue.h"
#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "base/codes/PackHash.h"
#include "engine/files/Bytes.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

class AudioClip;
class Clip;
class Pack;
class Picture;
class SkeletonData;
class Template;

// A pack of the current patch, as the manifest lists it.
struct AssetBundleData {
    std::string _assetbundleName;  // with ".zip"
    PackHash _hash;
    uint32_t _crc = 0;
    Shared<Pack> _pack = {};  // null until it is loaded
};

// The packs of the current patch, and the resources that the game has found so far. A loaded pack is searched like
// built-in content, but before it.
class DataContainer : public Persistent<DataContainer> {
public:
    using Resource = std::variant<std::shared_ptr<const Template>, std::shared_ptr<const Clip>,
                                  std::shared_ptr<const Picture>, Shared<const SkeletonData>, Shared<AudioClip>, Bytes>;

    // Sets where the packs are.
    void InitAssetBundleURL(std::string baseURL, std::string targetPlatform, std::string manifest);
    std::string MakeAssetBundleURL(std::string_view assetbundleName) const;
    std::string MakeAssetBundleManifestURL() const { return MakeAssetBundleURL(_assetbundleManifest); }

    void AddAssetBundleData(std::string name, const PackHash& hash, uint32_t crc);
    const OrderedMap<std::string, AssetBundleData>& GetAssetBundleDataList() const { return _assetbundleDataList; }
    void ClearAssetBundleDataList();  // also unloads all resources and packs

    // Loads all listed packs, one after the other, and then calls preLoadDelegate. The names of packs that failed to
    // load are then in _failedLoadAssetBundleList.
    void PreLoadAssetBundleStart(Callback<void()> preLoadDelegate);
    std::vector<std::string> _failedLoadAssetBundleList;

    // Returns the name of the pack that contains a folder: "common.zip" for "Common/Patch/". Returns an empty string
    // for a path without a folder.
    static std::string AssetBundleNameOf(std::string_view path);
    Shared<Pack> GetAssetBundle(std::string_view assetBundleName) const;  // null if it isn't loaded

    // The resources found so far, by path or URL. If a key is added twice, the first resource stays.
    void AddData(std::string key, Resource object) { _dataContainer.try_emplace(std::move(key), std::move(object)); }
    template <class T>
    T GetData(const std::string& key) const {
        auto object = std::get_if<T>(Util::FindValue(_dataContainer, key));
        return object ? *object : nullptr;
    }
    void ClearData();  // unloads all resources and packs; the list of packs stays
    void ClearData(std::string_view assetBundleName);

    void Destroyed() override { ClearData(); }

private:
    Routine PreLoad();
    Routine Load(std::string assetbundleName);
    static void Unload(AssetBundleData& data);

    std::string _assetbundleBaseURL, _assetbundleTargetURL, _assetbundleManifest;
    OrderedMap<std::string, AssetBundleData> _assetbundleDataList;
    std::unordered_map<std::string, Resource> _dataContainer;
    Callback<void()> _preLoadDelegate;
};
