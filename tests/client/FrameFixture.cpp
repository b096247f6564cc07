#include "FrameFixture.h"

#include "client/frame/FrameComponents.h"
#include "client/frame/SceneDirector.h"
#include "engine/EngineComponents.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Scenes.h"
#include "engine/Template.h"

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
    Files::AddRoot(SOURCE_DIR "/content");
    Files::AddRoot(content.path);
    for (std::string name : {"Title", "Loading", "Main", "Battle"})
        content.Write("Scene/" + name + ".xml", R"(
            <object>
                <NotingScene/>
                <panel name="Root"><sprite name="Background" sprite="Common/Backdrop/hills"/></panel>
            </object>)");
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
