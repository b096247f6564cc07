#pragma once

#include "client/frame/windows/SceneBase.h"

// The scene between two others. Fetches what the main scene needs from the server, and frees what the previous scene
// used.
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
