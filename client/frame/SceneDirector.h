#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/EnumNames.h"
#include "engine/SingleComponent.h"
#include "engine/UIButton.h"

class Canvas;
class LetterBox;
class SceneBase;

// Moves the game from scene to scene, one change at a time, and hands the back key to whoever is on top.
class SceneDirector : public Persistent<SceneDirector> {
public:
    // Normal and Fade load through the scene "Loading", with its bar or behind a black sheet; FadeEffect goes straight.
    NESTED_ENUM(LoadingType, Normal, Fade, FadeEffect);

    // Dropped while another change runs.
    static void ChangeScene(const std::string& sceneName, LoadingType loadingType = LoadingType::Normal);
    // Ends the change that runs. For what the game cannot go on after.
    void ForceChangeScene(const std::string& sceneName, LoadingType loadingType);
    // The scene "Loading" is done. Any other name than that of the pending scene is ignored.
    static void EndLoading(const std::string& sceneName);
    bool IsChangeScene() const { return _isFade || _isChangeScene; }

    static SceneBase* GetCurScene();  // none before the first
    void SetCurrentScene(SceneBase& scene);
    static LetterBox* GetLetterBox();
    static std::string GetLastScene();  // where the last change leads
    void SetLastSceneName(const std::string& sceneName) { _sceneName = sceneName; }
    static std::string GetPrevSceneName();  // where it began

    void InitSceneDirector();  // keeps the size of the screen
    void ChangeScreen();

    // Every button below the object, hidden ones too, calls this alone, and clicks.
    static void BuildButtonMessage(SceneObject& root, const Callback<void(UIButton&)>& message);

    void onTrackingCallback();

    // What rooms above this one add at the start of the program.
    static inline std::function<bool()> isConnectorIdle;  // no scene is left before it is
    static inline std::function<bool()> closeTutorial;    // on the back key; false when none shows
    static inline std::function<void(const std::string& sceneName)> logScreen;

private:
    std::string _sceneName, _prevSceneName;
    bool _isChangeScene = false, _isFade = false;
    Ref<SceneBase> _curScene;
};
