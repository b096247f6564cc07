#pragma once

#include "client/frame/windows/SceneBase.h"

// Stands between two scenes: fetches what the main scene needs of the server, and frees what the old one held.
class LoadingScene : public SceneBase {
public:
    void InitScene() override;
    void StopLoading() override;
    bool AndroidBackButton() override { return false; }

private:
    template <class Loader>
    void StartLoader();
    Routine WaitForLoader();
    void EndLoad();
    void ClearResource();
    void GotoNextScene();

    Ref<SceneObject> _Loader;
};
