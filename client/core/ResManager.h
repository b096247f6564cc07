#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Shared.h"
#include "engine/files/Bytes.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"
#include "tables/TableManager.h"
#include "tables/reading/DesignReferences.h"

class AudioClip;
class Clip;
class Picture;
class SkeletonData;
class Template;
class UISprite;
struct DesignItemData;

// Finds templates, art, sounds and texts by folder and name, as table rows give them: ("Common/Patch/",
// "Prefab_PatchState"). The downloaded pack of the path's first folder comes first, then what is built in.
class ResManager : public Persistent<ResManager> {
public:
    // Nothing when there is none, or something of another kind.
    static std::shared_ptr<const Template> GetObject(std::string_view path, std::string_view name);
    static std::shared_ptr<const Clip> GetAnimationClip(std::string_view path, std::string_view name);
    static std::shared_ptr<const Picture> GetTexture2D(std::string_view path, std::string_view name);
    static Shared<const SkeletonData> GetSkeletonDataAsset(std::string_view path, std::string_view name);
    static Shared<AudioClip> GetAudioClip(std::string_view path, std::string_view name);
    static Bytes GetText(std::string_view path, std::string_view name);
    static std::shared_ptr<const Picture> GetDownloadTexture(const std::string& url);  // one that was downloaded before

    // A new object below the parent. A missing template is logged, and an empty object given.
    static SceneObject& GetObject_Inst(std::string_view path, std::string_view name, SceneObject& parent);
    // Every text in a folder, or in the whole pack of its first folder once that is loaded.
    static std::vector<TableFile> GetTexts(std::string_view path);

    // What a widget shows. An atlas is a folder of pictures.
    static void SetAtlas(UISprite& sprite, std::string_view folder, std::string_view atlas);
    static void SetAtlas(UISprite& sprite, const SpriteData& data);
    static void SetAtlas(UISprite& sprite, const DesignItemData& item);
    static void SetTexture2D(UISprite& tex, const TextureData& data);

    // Frees what nothing shows any more: now, or after some quiet seconds (not on an Android phone with memory enough).
    static void ClearResource(Callback<void()> callBackClearResource);
    static void UnloadUnusedAssets() { Instance().SetUnloadUnusedAssets(); }
    void CancelUnloadUnusedAssets() { _unloadUnusedAssetsTime = 0; }
    static void ClearAssetBundle(std::string_view assetBundleName);  // or a path within it
    bool IsLowMemoryDevice() const { return _isLowMemoryDevice; }

    void Created() override;
    void Update() override;

private:
    void SetUnloadUnusedAssets();
    Routine StartClearResource(Callback<void()> callBackClearResource);

    float _unloadUnusedAssetsTime = 0;  // until what nothing shows is freed; 0: not asked for
    bool _isLowMemoryDevice = false;
};
