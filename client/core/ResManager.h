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
// "Prefab_PatchState"). Looks first in the downloaded pack of the path's first folder, then in the built-in content.
class ResManager : public Persistent<ResManager> {
public:
    // These functions return null if there is no such file, or if it is of another kind.
    static std::shared_ptr<const Template> GetObject(std::string_view path, std::string_view name);
    static std::shared_ptr<const Clip> GetAnimationClip(std::string_view path, std::string_view name);
    static std::shared_ptr<const Picture> GetTexture2D(std::string_view path, std::string_view name);
    static Shared<const SkeletonData> GetSkeletonDataAsset(std::string_view path, std::string_view name);
    static Shared<AudioClip> GetAudioClip(std::string_view path, std::string_view name);
    static Bytes GetText(std::string_view path, std::string_view name);
    // Returns null if the picture isn't in memory.
    static std::shared_ptr<const Picture> GetDownloadTexture(const std::string& url);

    // Like GetObject, but if the template is missing, logs an error and returns one that makes an empty object.
    static std::shared_ptr<const Template> NeedObject(std::string_view path, std::string_view name);
    // Creates an object below the parent, from the template that NeedObject returns.
    static SceneObject& GetObject_Inst(std::string_view path, std::string_view name, SceneObject& parent);
    // Returns every text in a folder or, if the pack of its first folder is loaded, every text in that pack.
    static std::vector<TableFile> GetTexts(std::string_view path);

    // Set what a widget shows. An atlas is a folder of pictures.
    static void SetAtlas(UISprite& sprite, std::string_view folder, std::string_view atlas);
    static void SetAtlas(UISprite& sprite, const SpriteData& data);
    static void SetAtlas(UISprite& sprite, const DesignItemData& item);
    static void SetTexture2D(UISprite& tex, const TextureData& data);

    // Free pictures that aren't in use: ClearResource at once, UnloadUnusedAssets after some quiet seconds, but never
    // on an Android phone with enough memory.
    static void ClearResource(Callback<void()> callBackClearResource);
    static void UnloadUnusedAssets() { Instance().SetUnloadUnusedAssets(); }
    void CancelUnloadUnusedAssets() { _unloadUnusedAssetsTime = 0; }
    static void ClearAssetBundle(std::string_view assetBundleName);  // unloads a pack, by its name or a path in it
    bool IsLowMemoryDevice() const { return _isLowMemoryDevice; }

    void Created() override;
    void Update() override;

private:
    void SetUnloadUnusedAssets();
    Routine StartClearResource(Callback<void()> callBackClearResource);

    float _unloadUnusedAssetsTime = 0;  // seconds until unused pictures are freed; 0: not requested
    bool _isLowMemoryDevice = false;
};
