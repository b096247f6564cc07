#include "client/core/DataContainer.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "base/text/LetterCase.h"
#include "engine/files/Files.h"
#include "engine/web/PackRequest.h"

void DataContainer::InitAssetBundleURL(std::string baseURL, std::string targetPlatform, std::string manifest) {
    _assetbundleBaseURL = std::move(baseURL);
    _assetbundleTargetURL = std::move(targetPlatform);
    _assetbundleManifest = std::move(manifest);
}

std::string DataContainer::MakeAssetBundleURL(std::string_view assetbundleName) const {
    return fmt::format("{}{}{}", _assetbundleBaseURL, _assetbundleTargetURL, assetbundleName);
}

void DataContainer::AddAssetBundleData(std::string name, const PackHash& hash, uint32_t crc) {
    if (!_assetbundleDataList.try_emplace(name, AssetBundleData{name, hash, crc}).second)
        Log::Error(fmt::format("the manifest lists {} twice", name));
}

void DataContainer::ClearAssetBundleDataList() {
    StopRoutines();
    ClearData();
    _assetbundleDataList.clear();
}

void DataContainer::PreLoadAssetBundleStart(Callback<void()> preLoadDelegate) {
    StopRoutines();
    _preLoadDelegate = std::move(preLoadDelegate);
    _failedLoadAssetBundleList.clear();
    Run(PreLoad());
}

Routine DataContainer::PreLoad() {
    std::vector<std::string> names;
    for (auto& [name, data] : _assetbundleDataList) names.push_back(name);
    for (auto& name : names) co_await Load(name);
    std::exchange(_preLoadDelegate, nullptr)();
}

Routine DataContainer::Load(std::string assetbundleName) {
    auto request =
        PackRequest::Send(MakeAssetBundleURL(assetbundleName), _assetbundleDataList.at(assetbundleName)._hash);
    co_await request;
    if (!request->Result()) {
        Log::Warning(fmt::format("{} cannot be loaded: {}", assetbundleName, request->Error()));
        _failedLoadAssetBundleList.push_back(assetbundleName);
        co_return;
    }
    auto& data = _assetbundleDataList.at(assetbundleName);
    Unload(data);
    data._pack = request->Result();
    Files::AddRoot(data._pack);
}

std::string DataContainer::AssetBundleNameOf(std::string_view path) {
    auto slash = path.find('/');
    if (slash == path.npos) return {};
    return Util::ToLower(std::string(path.substr(0, slash))) + ".zip";
}

Shared<Pack> DataContainer::GetAssetBundle(std::string_view assetBundleName) const {
    auto found = _assetbundleDataList.find(assetBundleName);
    return found == _assetbundleDataList.end() ? nullptr : found->second._pack;
}

void DataContainer::ClearData() {
    _dataContainer.clear();
    for (auto& [name, data] : _assetbundleDataList) Unload(data);
}

void DataContainer::ClearData(std::string_view assetBundleName) {
    auto found = _assetbundleDataList.find(assetBundleName);
    if (found == _assetbundleDataList.end() || !found->second._pack) return;
    Unload(found->second);
    std::erase_if(_dataContainer, [&](auto& entry) { return AssetBundleNameOf(entry.first) == assetBundleName; });
}

void DataContainer::Unload(AssetBundleData& data) {
    if (data._pack) Files::RemoveRoot(std::exchange(data._pack, nullptr));
}
