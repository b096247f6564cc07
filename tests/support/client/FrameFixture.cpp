#include "support/client/FrameFixture.h"

#include "client/frame/FrameComponents.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/program/Content.h"
#include "engine/EngineComponents.h"
#include "engine/files/Files.h"
#include "engine/input/Input.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "support/Paths.h"

void NotingScene::InitScene() {
    Note("init");
    if (Scenes::ActiveName() == "Loading")
        Invoke([] { SceneDirector::EndLoading(SceneDirector::GetLastScene()); }, 0.05f);
}

void NotingScene::StopLoading() {
    if (Scenes::ActiveName() == "Loading") CancelInvokes();
}

void NotingScene::Note(const std::string& what) {
    notes += Scenes::ActiveName() + " " + what + ", ";
}

FrameFixture::FrameFixture() {
    RegisterEngineComponents();
    RegisterFrameComponents();
    ComponentTypes::Add<NotingScene>();
    Content::AddAll();
    Files::AddRoot(content.path);
    for (std::string name : {"Title", "Loading", "Main", "Battle"})
        content.Write("Scene/" + name + ".xml", R"(
            <object>
                <NotingScene/>
                <panel name="Root"><sprite name="Background" sprite="Common/Backdrop/hills"/></panel>
            </object>)");
    SceneDirector::waitForConnector = []() -> Routine { co_return; };
    SceneDirector::closeTutorial = [] { return false; };
    SceneDirector::logScreen = [](auto&) {};
    NotingScene::notes.clear();
    NotingScene::asksToQuit = true;
}

void FrameFixture::Enter(const std::string& sceneName) {
    Scenes::Load(sceneName);
    Frame();
    Notes();
}

void FrameFixture::PressBack() {
    Input::Add({.kind = InputEvent::KeyUp, .key = Key::Back});
    Frame();
}
