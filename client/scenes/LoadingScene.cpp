#include "client/scenes/LoadingScene.h"

#include "client/core/ResManager.h"
#include "client/frame/windows/Loading.h"
#include "client/frame/windows/SceneDirector.h"

void LoadingScene::InitScene() {
    InitSceneStart();
    Loading::AddLoadingStep();
    Invoke(&LoadingScene::ClearResource, 0.1f);
    InitSceneEnd();
}

void LoadingScene::ClearResource() {
    ResManager::ClearResource({this, &LoadingScene::SuccessResourceClear});
}

void LoadingScene::SuccessResourceClear() {
    Loading::AddLoadingStep();
    SceneDirector::EndLoading(SceneDirector::GetLastScene());
}
