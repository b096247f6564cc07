#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

#include "base/EnumNames.h"
#include "client/core/Config.h"
#include "client/core/DataContainer.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

class PackRequest;
class UILabel;
class UISlider;

// Brings the packs on this device up to date: finds out which ones are missing, and downloads them when UpdatePatch is
// called. A step that fails is repeated up to 30 times. After that, the failure is reported, and the caller has to
// decide what to do.
class PatchManager : public PerScene<PatchManager> {
public:
    // The errors mean, in this order: no manifest, no packs to download, unknown size, first pack failed, later pack
    // failed.
    NESTED_ENUM(PATCH_STATE, NONE, GET_PATCH_CHECK, UPDATE_PATCH, END, ERROR_PATCHINFO, ERROR_PATCHDATA_LIST_EMPTY,
                ERROR_PATCHDATA_GET_SIZE, ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST, ERROR_PATCHDATA_DOWNLOAD_ASSET);
    using PatchDelegate = Callback<void(PATCH_STATE)>;

    // The checksums of the packs. SetCRC throws if a checksum isn't a number. GetAssetBundleCRC takes the name of a
    // pack with or without ".zip", and returns 0 if the checksum is unknown.
    void SetCRC(const OrderedMap<uint8_t, Config::Values>& configList);
    uint32_t GetAssetBundleCRC(std::string assetBundleName) const;

    // Finds out which packs are missing, and then reports GET_PATCH_CHECK.
    void CheckPatchInfo(PatchDelegate patchDelegate);
    bool CheckExistPatch();  // returns whether packs are missing; if not, reports END
    int GetPatchCount() const { return int(_downloadList.size()); }
    int64_t GetDownLoadSize() const { return _downloadSize; }  // in bytes
    int GetDownLoadTime() const;                               // a rough estimate, in seconds

    // Downloads the missing packs while a bar shows the progress, and reports END.
    void UpdatePatch();
    int GetCurrentPatchProgress() const;  // progress of the current download, in percent

    void Update() override;

private:
    void CheckPatch();
    void StartStep(Routine step);  // replaces a step that is still running
    Routine GetPatchInfo();
    bool ReadManifest(Pack& manifest);
    void CheckPatchData();
    Routine DownLoadListSize();
    void ShowProgress();
    Routine DownLoadPatch();

    void UpdatePatchState(PATCH_STATE state);
    bool RetryPatch(PATCH_STATE state);

    PatchDelegate _delegate;
    PATCH_STATE _state = PATCH_STATE::NONE;
    std::unordered_map<std::string, uint32_t> _AssetBundleCRCList;

    std::vector<AssetBundleData> _downloadList;
    size_t _curPatchCount = 0;  // packs downloaded so far
    int64_t _downloadSize = 0;
    Shared<PackRequest> _currentWWW;

    Ref<SceneObject> _patchState;  // the progress display
    Ref<UILabel> _patchProgress;
    Ref<UISlider> _patchSlider;

    PATCH_STATE _lastFailedStep = PATCH_STATE::END;
    int _FailedCount = 0;  // failures of _lastFailedStep; successes in between don't reset the count
};
