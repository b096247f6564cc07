#include "client/scenes/IntroScene.h"

#include "client/frame/windows/SceneDirector.h"

void IntroScene::InitScene() {
    InitSceneStart();
    InitSceneEnd();
}

void IntroScene::EnterScene() {
    EnterSceneStart();
    Invoke(&IntroScene::MoveMainScene, 0.2f);
    EnterSceneEnd();
}

void IntroScene::MoveMainScene() {
    SceneDirector::ChangeScene("Main");
}
