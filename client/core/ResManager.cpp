#include "client/core/ResManager.h"

#include "base/text/FileNames.h"
#include "client/core/DataContainer.h"
#include "engine/animation/Clip.h"
#include "engine/animation/SkeletonData.h"
#include "engine/device/AudioClip.h"
#include "engine/device/Device.h"
#include "engine/drawing/Pictures.h"
#include "engine/files/Files.h"
#include "engine/files/Pack.h"
#include "engine/objects/Template.h"
#include "engine/objects/Time.h"
#include "engine/text/Font.h"
#include "engine/widgets/UISprite.h"
#include "tables/common/DesignFont.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr std::string_view builtInFirst = "ExcludeResource/";
constexpr float quietTime = 10;       // seconds before unused things are freed
constexpr int lowMemoryLimit = 1030;  // in MB
// Limit for all tables of a folder, in bytes. Once parsed, they can take thirty times as much.
constexpr size_t maxTableBytes = 32 << 20;

// Returns the paths where a file may be, in the order in which to try them. `suffixes` are the possible file
// extensions.
std::vector<std::string> Places(std::string_view path, std::string_view name,
                                std::initializer_list<std::string_view> suffixes) {
    std::vector<std::string> places;
    if (auto pack = DataContainer::Instance().GetAssetBundle(DataContainer::AssetBundleNameOf(path)))
        for (auto suffix : suffixes)
            if (auto file = pack->Locate(path, fmt::format("{}{}", name, suffix)); !file.empty())
                places.push_back(file.substr(0, file.size() - suffix.size()));
    places.push_back(fmt::format("{}{}{}", builtInFirst, path, name));
    places.push_back(fmt::format("{}{}", path, name));
    return places;
}

template <class Find, class Found = std::invoke_result_t<Find, const std::string&>>
Found LookUp(std::string_view path, std::string_view name, std::initializer_list<std::string_view> suffixes,
             Find find) {
    auto& container = DataContainer::Instance();
    auto key = fmt::format("{}{}", path, name);
    if (auto known = container.GetData<Found>(key)) return known;
    for (auto& place : Places(path, name, suffixes))
        if (auto found = find(place)) {
            container.AddData(key, found);
            return found;
        }
    return nullptr;
}

// Returns the name of the first element, without parsing all of a long table.
std::string_view RootName(std::string_view xml) {
    for (size_t at = 0; (at = xml.find('<', at)) != xml.npos;) {
        auto rest = xml.substr(at + 1);
        bool isComment = rest.starts_with("!--");
        if (!isComment && !rest.starts_with('?') && !rest.starts_with('!'))
            return rest.substr(0, rest.find_first_of(" \t\r\n/>"));
        at = xml.find(isComment ? "-->" : ">", at);
    }
    return {};
}

// The root element of tables and settings. Templates and figures have other root elements.
constexpr std::string_view textRoot = "Root";

Bytes FindText(const std::string& path) {
    auto file = Files::Read(path + ".xml");
    return file && RootName(*file) == textRoot ? file : nullptr;
}

std::shared_ptr<const Template> FindTemplate(const std::string& path) {
    auto found = Templates::Find(path);
    return found && found->RootName() != textRoot ? found : nullptr;
}

// Makes labels that are created from now on use the font of the player's language.
void UpdateUIFont() {
    auto* fonts = TableManager::Find<DesignFont>();
    auto row = fonts ? fonts->GetData(EnumName(TableManager::GetLanguage())) : nullptr;
    Font::Prefer(row ? std::string_view(row->templateName) : "Default_Dynamic");
}

std::vector<TableFile> TextsOf(const std::vector<std::string>& paths, auto read) {
    std::vector<TableFile> texts;
    size_t length = 0;
    for (auto& path : paths) {
        Bytes file = path.ends_with(".xml") ? read(path) : nullptr;
        if (!file || RootName(*file) != textRoot) continue;
        if ((length += file->size()) > maxTableBytes) throw std::runtime_error("the tables are too long");
        texts.push_back({Util::GetPureFileName(Util::GetFileName(path)), *file});
    }
    return texts;
}

}  // namespace

std::shared_ptr<const Template> ResManager::GetObject(std::string_view path, std::string_view name) {
    UpdateUIFont();
    return LookUp(path, name, {".xml"}, FindTemplate);
}

std::shared_ptr<const Clip> ResManager::GetAnimationClip(std::string_view path, std::string_view name) {
    return LookUp(path, name, {".clip.xml"}, Clips::Find);
}

std::shared_ptr<const Picture> ResManager::GetTexture2D(std::string_view path, std::string_view name) {
    return LookUp(path, name, {".svg", ".png", ".jpg"}, Pictures::Find);
}

Shared<const SkeletonData> ResManager::GetSkeletonDataAsset(std::string_view path, std::string_view name) {
    return LookUp(path, name, {".xml"}, SkeletonData::Find);
}

Shared<AudioClip> ResManager::GetAudioClip(std::string_view path, std::string_view name) {
    return LookUp(path, name, {".ogg", ".wav"}, [](const std::string& place) { return AudioClip::Load(place); });
}

Bytes ResManager::GetText(std::string_view path, std::string_view name) {
    return LookUp(path, name, {".xml"}, FindText);
}

std::shared_ptr<const Picture> ResManager::GetDownloadTexture(const std::string& url) {
    return DataContainer::Instance().GetData<std::shared_ptr<const Picture>>(url);
}

std::shared_ptr<const Template> ResManager::NeedObject(std::string_view path, std::string_view name) {
    auto found = GetObject(path, name);
    return found ? found : Templates::Get(fmt::format("{}{}", path, name));
}

SceneObject& ResManager::GetObject_Inst(std::string_view path, std::string_view name, SceneObject& parent) {
    return NeedObject(path, name)->Make(parent);
}

std::vector<TableFile> ResManager::GetTexts(std::string_view path) {
    std::vector<TableFile> texts;
    if (auto pack = DataContainer::Instance().GetAssetBundle(DataContainer::AssetBundleNameOf(path)))
        texts = TextsOf(pack->List(), [&](auto& file) { return pack->Read(file); });
    for (auto& folder : {fmt::format("{}{}", builtInFirst, path), std::string(path)})
        if (texts.empty()) texts = TextsOf(Files::List(folder), Files::Read);
    return texts;
}

void ResManager::SetAtlas(UISprite& sprite, std::string_view folder, std::string_view atlas) {
    sprite.SetSprite(fmt::format("{}{}", folder, atlas), sprite.SpriteName());
}

void ResManager::SetAtlas(UISprite& sprite, const SpriteData& data) {
    sprite.SetSprite(data._folder + data._atlas, data._image);
}

void ResManager::SetAtlas(UISprite& sprite, const DesignItemData& item) {
    SetAtlas(sprite, item._roundSprite.IsActive() ? item._roundSprite : item._sprite);
}

void ResManager::SetTexture2D(UISprite& tex, const TextureData& data) {
    tex.SetPicture(GetTexture2D(data._folder, data._texture));
}

void ResManager::ClearResource(Callback<void()> callBackClearResource) {
    auto& manager = Instance();
    manager.CancelUnloadUnusedAssets();
    manager.Run(manager.StartClearResource(std::move(callBackClearResource)));
}

Routine ResManager::StartClearResource(Callback<void()> callBackClearResource) {
    Pictures::DropUnused();
    co_await NextFrame{};
    callBackClearResource();
}

void ResManager::ClearAssetBundle(std::string_view assetBundleName) {
    bool isPath = assetBundleName.find('/') != assetBundleName.npos;
    DataContainer::Instance().ClearData(isPath ? DataContainer::AssetBundleNameOf(assetBundleName)
                                               : std::string(assetBundleName));
}

void ResManager::Created() {
    _isLowMemoryDevice = Device::IsMobile() && Device::SystemMemory() < lowMemoryLimit;
}

void ResManager::SetUnloadUnusedAssets() {
    if (!Device::IsAndroid() || _isLowMemoryDevice) _unloadUnusedAssetsTime = quietTime;
}

void ResManager::Update() {
    if (_unloadUnusedAssetsTime <= 0) return;
    _unloadUnusedAssetsTime -= Time::Delta();
    if (_unloadUnusedAssetsTime > 0) return;
    _unloadUnusedAssetsTime = 0;
    // A scene change frees unused pictures itself.
    if (Scenes::ActiveName() != "Loading") Pictures::DropUnused();
}
