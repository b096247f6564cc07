#include "client/scenes/MainScene.h"

#include "client/account/PopupNameInput.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "engine/widgets/UILabel.h"

void MainScene::EnterScene() {
    EnterSceneStart();
    ShowName();
    if (Global::Instance()._User._name.empty()) PopupManager::Instance().Show<PopupNameInput>()->InitPopup(false);
    EnterSceneEnd();
}

void MainScene::ShowName() {
    const std::string& name = Global::Instance()._User._name;
    _root->Child("Sign").SetActive(!name.empty());
    _root->Child("Sign/UserName").Need<UILabel>().SetText(name);
}
