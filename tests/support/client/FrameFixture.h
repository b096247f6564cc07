#pragma once

#include "client/frame/windows/SceneBase.h"
#include "support/PlayedFixture.h"

// A scene that records its calls: "Main enter, ". The scene named Loading takes three frames to load.
class NotingScene : public SceneBase {
public:
    void InitScene() override;
    void EnterScene() override { Note("enter"); }
    void ExitScene() override { Note("exit"); }
    void StopLoading() override;
    void PauseScene() override { Note("pause"); }
    void PopupClosed() override { Note("popup closed"); }
    bool AndroidBackButton() override { return Note("back"), asksToQuit; }

    static void Note(const std::string& what);

    static inline std::string notes;
    static inline bool asksToQuit;
};

// The game's own content, except that the scenes Title, Loading, Main and Battle only record their calls.
class FrameFixture : public PlayedFixture {
protected:
    FrameFixture();

    void Enter(const std::string& sceneName);
    std::string Notes() { return std::exchange(NotingScene::notes, ""); }
    void PressBack();

    TestContent content;
};
