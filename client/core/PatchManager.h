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

// Brings the packs on this device up to date: finds out what is missing, and downloads it when it is told to. A step
// that fails is tried again; only the 31st failure is reported, and then it is for the caller to go on.
class PatchManager : public PerScene<PatchManager> {
public:
    // The errors: no manifest, nothing in the list, no size, the first pack failed, a later one did.
    NESTED_ENUM(PATCH_STATE, NONE, GET_PATCH_CHECK, UPDATE_PATCH, END, ERROR_PATCHINFO, ERROR_PATCHDATA_LIST_EMPTY,
                ERROR_PATCHDATA_GET_SIZE, ERROR_PATCHDATA_DOWNLOAD_ASSET_LIST, ERROR_PATCHDATA_DOWNLOAD_ASSET);
    using PatchDelegate = Callback<void(PATCH_STATE)>;

    // Checksums by name of the pack, with or without ".zip"; 0 when it is unknown. One that is no number throws.
    void SetCRC(const OrderedMap<uint8_t, Config::Values>& configList);
    uint32_t GetAssetBundleCRC(std::string assetBundleName) const;

    // Reports GET_PATCH_CHECK once it is known what is missing.
    void CheckPatchInfo(PatchDelegate patchDelegate);
    bool CheckExistPatch();  // whether something is missing; else reports END
    int GetPatchCount() const { return int(_downloadList.size()); }
    int64_t GetDownLoadSize() const { return _downloadSize; }  // in bytes
    int GetDownLoadTime() const;                               // in seconds, as a rule of thumb

    // Downloads what is missing, below a bar that shows how far it is, and reports END.
    void UpdatePatch();
    int GetCurrentPatchProgress() const;  // of the pack on its way, in percent

    void Update() override;

private:
    void CheckPatch();
    void StartStep(Routine step);  // in place of one that is still under way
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

    Ref<SceneObject> _patchState;  // the display
    Ref<UILabel> _patchProgress;
    Ref<UISlider> _patchSlider;

    PATCH_STATE _lastFailedStep = PATCH_STATE::END;
    int _FailedCount = 0;  // of that step; successes in between don't reset it
};
