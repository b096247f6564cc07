#include "client/core/PatchManager.h"

#include <pugixml.hpp>

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "client/frame/screen/LetterBox.h"
#include "engine/controls/UISlider.h"
#include "engine/files/Pack.h"
#include "engine/files/PackCache.h"
#include "engine/files/XmlFile.h"
#include "engine/web/PackRequest.h"
#include "engine/web/Web.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr uint8_t android = 1;
constexpr int maxFailures = 30;
constexpr int bytesPerSecond = 6'750'000;
constexpr int progressText = 100021;

}  // namespace

void PatchManager::SetCRC(const OrderedMap<uint8_t, Config::Values>& configList) {
    _AssetBundleCRCList.clear();
    auto platform = configList.find(android);
    if (platform == configList.end()) return;
    for (auto& [name, crc] : platform->second) _AssetBundleCRCList[name] = ParseNumber<uint32_t>(crc);
}

uint32_t PatchManager::GetAssetBundleCRC(std::string assetBundleName) const {
    ReplaceAll(assetBundleName, ".zip", "");
    auto found = _AssetBundleCRCList.find(assetBundleName);
    return found == _AssetBundleCRCList.end() ? 0 : found->second;
}

void PatchManager::CheckPatchInfo(PatchDelegate patchDelegate) {
    _delegate = std::move(patchDelegate);
    CheckPatch();
}

void PatchManager::CheckPatch() {
    UpdatePatchState(PATCH_STATE::NONE);
    DataContainer::Instance().ClearAssetBundleDataList();
    StartStep(GetPatchInfo());
}

void PatchManager::StartStep(Routine step) {
    StopRoutines();
    Run(std::move(step));
}

Routine PatchManager::GetPatchInfo() {
    auto url = DataContainer::Instance().MakeAssetBundleManifestURL();
    Log::Normal(fmt::format("GetPatchInfo() 2 - {}", url));
    auto request = PackRequest::Send(url);
    co_await request;
    if (!request->Result() || !ReadManifest(*request->Result())) {
        UpdatePatchState(PATCH_STATE::ERROR_PATCHINFO);
        co_return;
    }
    CheckPatchData();
    StartStep(DownLoadListSize());
}

bool PatchManager::ReadManifest(Pack& manifest) {
    auto file = manifest.Find("AssetBundleManifest.xml");
    auto document = file ? XmlFile::Parse(file, "AssetBundleManifest") : nullptr;
    if (!document) return false;
    for (auto& pack : document->child("Manifest").children("Pack")) {
        std::string name = pack.attribute("name").value();
        auto hash = PackHash::Parse(pack.attribute("hash").value());
        if (!hash) return false;
        DataContainer::Instance().AddAssetBundleData(name, *hash, GetAssetBundleCRC(name));
    }
    return true;
}

void PatchManager::CheckPatchData() {
    _downloadList.clear();
    _curPatchCount = 0;
    auto& container = DataContainer::Instance();
    for (auto& [name, pack] : container.GetAssetBundleDataList())
        if (!PackCache::Has(container.MakeAssetBundleURL(name), pack._hash)) _downloadList.push_back(pack);
}

Routine PatchManager::DownLoadListSize() {
    _downloadSize = 0;
    for (auto& pack : _downloadList) {
        auto url = DataContainer::Instance().MakeAssetBundleURL(pack._assetbundleName);
        auto request = Web::Head(url, {.headers = {"Cache-Control: no-store"}});
        co_await request;
        if (!request->IsSuccess()) {
            Log::Normal("Patch DownLoad Failed");
            UpdatePatchState(PATCH_STATE::ERROR_PATCHDATA_GET_SIZE);
            co_return;
        }
        _downloadSize += std::max<int64_t>(request->ContentLength(), 0);
    }
    if (!_downloadList.empty()) Log::Normal(fmt::format("Patch DownLoad Size  {}", _downloadSize));
    UpdatePatchState(PATCH_STATE::GET_PATCH_CHECK);
}

bool PatchManager::CheckExistPatch() {
    if (!_downloadList.empty()) return true;
    UpdatePatchState(PATCH_STATE::END);
    return false;
}

int PatchManager::GetDownLoadTime() const {
    return int(_downloadSize / bytesPerSecond);
}

void PatchManager::UpdatePatch() {
    Log::Normal("Start Patch");
    if (!_patchState) ShowProgress();
    UpdatePatchState(PATCH_STATE::UPDATE_PATCH);
    StartStep(DownLoadPatch());
}

void PatchManager::ShowProgress() {
    _patchState = ResManager::GetObject_Inst("Common/Patch/", "Prefab_PatchState", Object());
    _patchState->SetName("PatchState");
    _patchProgress = _patchState->Child("Progress").Need<UILabel>();
    _patchSlider = _patchState->Child("Slider").Need<UISlider>();
    _patchSlider->Object().Child("Foreground").Need<UISprite>().SetWidth(LetterBox::VisibleSize().x);
}

Routine PatchManager::DownLoadPatch() {
    if (_downloadList.empty()) {
        UpdatePatchState(PATCH_STATE::ERROR_PATCHDATA_LIST_EMPTY);
        co_return;
    }
    while (_curPatchCount < _downloadList.size()) {
        auto pack = _downloadList[_curPatchCount];
        auto url = DataContainer::Instance().MakeAssetBundleURL(pack._assetbundleName);
        _currentWWW = PackRequest::Send(url, pack._hash);
        co_await _currentWWW;
        auto request = std::exchange(_currentWWW, nullptr);
        if (!request->Result()) {
            Log::Warning(fmt::format("{} cannot be downloaded: {}", pack._assetbundleName, request->Error()));
            UpdatePatchState(_curPatchCount == 0 ? PATCH_STATE::ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST
                                                 : PATCH_STATE::ERROR_PATCHDATA_DOWNLOAD_ASSET);
            co_return;
        }
        ++_curPatchCount;
        Log::Normal(fmt::format("Download Complete - {} ({}) Count : {} / {}", pack._assetbundleName, url,
                                _curPatchCount, _downloadList.size()));
    }
    UpdatePatchState(PATCH_STATE::END);
}

int PatchManager::GetCurrentPatchProgress() const {
    return _currentWWW ? int(_currentWWW->Progress() * 100) : 0;
}

void PatchManager::Update() {
    if (_state != PATCH_STATE::UPDATE_PATCH || !_patchState || _downloadList.empty()) return;
    float done = float(_curPatchCount * 100 + GetCurrentPatchProgress()) / float(_downloadList.size() * 100);
    _patchProgress->SetText(FormatText(TableManager::CommonString(progressText), done * 100));
    _patchSlider->SetValue(done);
}

void PatchManager::UpdatePatchState(PATCH_STATE state) {
    _state = state;
    if (state >= PATCH_STATE::ERROR_PATCHINFO && RetryPatch(state)) return;
    _delegate(state);
    if (state == PATCH_STATE::END && _patchState) _patchState->Destroy();
}

bool PatchManager::RetryPatch(PATCH_STATE state) {
    Log::Normal(fmt::format("RetryPatch() lastState : : {}, state : {}, failedCount : {}", EnumName(_lastFailedStep),
                            EnumName(state), _FailedCount));
    _FailedCount = state == _lastFailedStep ? _FailedCount + 1 : 1;
    _lastFailedStep = state;
    if (_FailedCount > maxFailures) return false;

    switch (state) {
        case PATCH_STATE::ERROR_PATCHDATA_GET_SIZE: StartStep(DownLoadListSize()); break;
        case PATCH_STATE::ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST:
        case PATCH_STATE::ERROR_PATCHDATA_DOWNLOAD_ASSET: UpdatePatch(); break;
        default: CheckPatch();
    }
    return true;
}
