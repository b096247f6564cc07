#include "client/scenes/LoadingScene.h"

#include "client/connection/Loaders.h"
#include "client/core/ResManager.h"
#include "client/frame/windows/Loading.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"

namespace {

bool LeadsToMain() {
    return SceneDirector::GetLastScene() == "Main";
}

bool IsLogin() {
    return LeadsToMain() && SceneDirector::GetPrevSceneName() == "Login";
}

}  // namespace

void LoadingScene::InitScene() {
    InitSceneStart();
    if (IsLogin()) return StartLoader<WWWGameDataLoader>();
    if (LeadsToMain()) return StartLoader<WWWMainSceneLoader>();
    EndLoad();
    InitSceneEnd();
}

void LoadingScene::StopLoading() {
    StopRoutines();
    CancelInvokes();
    if (_Loader) _Loader->Destroy();
}

template <class Loader>
void LoadingScene::StartLoader() {
    _Loader = Object().Create(std::string(TypeName<Loader>()));
    _Loader->Add<Loader>().Init();
    Run(WaitForLoader());
}

// A loader that has failed isn't destroyed, so this scene stays until the player has closed the error box.
Routine LoadingScene::WaitForLoader() {
    while (_Loader) co_await EndOfFrame{};
    EndLoad();
}

void LoadingScene::EndLoad() {
    Loading::AddLoadingStep();
    Invoke(&LoadingScene::ClearResource, 0.1f);
}

void LoadingScene::ClearResource() {
    ResManager::ClearResource({this, &LoadingScene::GotoNextScene});
}

void LoadingScene::GotoNextScene() {
    Loading::AddLoadingStep();
    if (IsLogin() && !Global::Instance()._gameData.IsClientSave(ClientSave::Intro))
        SceneDirector::Instance().SetLastSceneName("Intro");
    SceneDirector::EndLoading(SceneDirector::GetLastScene());
}
