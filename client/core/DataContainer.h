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
    Shared<Pack> _pack = {};  // once it is loaded
};

// The packs of the current patch, and every object that the game has found so far. A loaded pack is content like what
// is built in, and comes before it.
class DataContainer : public Persistent<DataContainer> {
public:
    using Resource = std::variant<std::shared_ptr<const Template>, std::shared_ptr<const Clip>,
                                  std::shared_ptr<const Picture>, Shared<const SkeletonData>, Shared<AudioClip>, Bytes>;

    // Where the packs lie.
    void InitAssetBundleURL(std::string baseURL, std::string targetPlatform, std::string manifest);
    std::string MakeAssetBundleURL(std::string_view assetbundleName) const;
    std::string MakeAssetBundleManifestURL() const { return MakeAssetBundleURL(_assetbundleManifest); }

    // The list of packs.
    void AddAssetBundleData(std::string name, const PackHash& hash, uint32_t crc);
    const OrderedMap<std::string, AssetBundleData>& GetAssetBundleDataList() const { return _assetbundleDataList; }
    void ClearAssetBundleDataList();  // with all that was loaded

    // Loads every listed pack, one after another, and calls back in the end. What failed stands in the list below.
    void PreLoadAssetBundleStart(Callback<void()> preLoadDelegate);
    std::vector<std::string> _failedLoadAssetBundleList;

    // The pack that holds a folder: "common.zip" for "Common/Patch/". Nothing for a path without a folder.
    static std::string AssetBundleNameOf(std::string_view path);
    Shared<Pack> GetAssetBundle(std::string_view assetBundleName) const;  // none while it is not loaded

    // The objects found, by path or web address. The first one of a key stays.
    void AddData(std::string key, Resource object) { _dataContainer.try_emplace(std::move(key), std::move(object)); }
    template <class T>
    T GetData(const std::string& key) const {
        auto object = std::get_if<T>(Util::FindValue(_dataContainer, key));
        return object ? *object : nullptr;
    }
    void ClearData();  // all of them, and all packs; the list of packs stays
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
