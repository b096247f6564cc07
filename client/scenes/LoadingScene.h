#pragma once

#include "client/frame/windows/SceneBase.h"

// Stands between two scenes, so that what the old one held is free before the new one comes.
class LoadingScene : public SceneBase {
public:
    void InitScene() override;
    bool AndroidBackButton() override { return false; }

private:
    void ClearResource();
    void SuccessResourceClear();
};
