#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/EnumNames.h"
#include "base/time/DateTime.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/SingleComponent.h"

class Canvas;
class LetterBox;
class SceneBase;
class Waitable;

// Changes scenes, one change at a time, and passes the back key to whatever is on top.
class SceneDirector : public Persistent<SceneDirector> {
public:
    // Normal and Fade go through the scene "Loading", the first with its loading bar, the second behind a black sheet.
    // FadeEffect fades straight into the new scene.
    NESTED_ENUM(LoadingType, Normal, Fade, FadeEffect);

    // Does nothing while another change is running.
    static void ChangeScene(const std::string& sceneName, LoadingType loadingType = LoadingType::Normal);
    // Stops any running change and starts this one, always with the loading bar. For errors from which the current
    // scene can't recover.
    void ForceChangeScene(const std::string& sceneName, LoadingType loadingType);
    // For an error that ends the session. If the old scene is still waiting for its requests, the change is called off,
    // so that this scene can tell the player. Otherwise, the change leads to the title instead.
    void CallOffChange();
    // Called by the scene "Loading" when it is done. Does nothing unless `sceneName` is the pending scene.
    static void EndLoading(const std::string& sceneName);
    bool IsChangeScene() const { return _isFade || _isChangeScene; }

    static SceneBase* GetCurScene();  // null before the first scene
    void SetCurrentScene(SceneBase& scene);
    static LetterBox* GetLetterBox();
    // The scene to which the last change leads.
    static const std::string& GetLastScene() { return Instance()._sceneName; }
    void SetLastSceneName(const std::string& sceneName) { _sceneName = sceneName; }
    // The scene from which the last change started.
    static const std::string& GetPrevSceneName() { return Instance()._prevSceneName; }

    void InitSceneDirector();  // stores the screen size and adapts the scene to it
    void ChangeScreen();

    // Makes every button at or below `root`, including hidden ones, call only `message`, and gives it the click sound.
    static void BuildButtonMessage(const SceneObject& root, const Callback<void(UIButton&)>& message);

    static void ApplicationQuit();
    static void UpdateFrameRate();  // sets 30 frames a second with the option LowQuality, otherwise 60
    void onTrackingCallback();

    // Hooks that higher layers set when the program starts.
    static inline std::function<Routine()> waitForConnector;  // waits for open requests before a scene is left
    static inline std::function<bool()> closeTutorial;        // called for the back key; false if no tutorial is shown
    static inline std::function<void(const std::string& sceneName)> logScreen;

    void Created() override;
    void Update() override;
    void Paused() override;
    void Resumed() override;

private:
    void LoadScene(const std::string& sceneName, LoadingType loadingType, bool isForceChangeScene);
    void EndLoadingScene(const std::string& sceneName);
    void StopChange();

    // The steps of a change.
    Routine ChangeSceneStart();
    Routine ChangeSceneEnd();
    Routine Fade();
    Routine ContinueFade();
    Routine FadeEffect();
    Routine LeaveScene();
    Routine LoadTransit();
    Routine LoadLevel();
    Routine CheckRemainPacket();
    Routine FadeTo(float alpha);

    void DrawFade(Canvas& canvas) const;
    void HandleBackKey();
    void AskToQuit();
    void callBackQuit(SceneObject& obj, UIButton& btn);
    void LogScreen();

    std::string _sceneName, _prevSceneName;
    bool _isChangeScene = false;  // whether a change with the loading bar is running
    bool _isFade = false;         // whether a change with the black sheet is running
    bool _isWaiting = false;      // whether the old scene is waiting for its requests
    bool _isInTransit = false;    // whether the scene "Loading" is still at work
    float _fadeAlpha = 0;
    Vec2 _screen;  // last known window size, in pixels
    std::shared_ptr<const Waitable> _Async;
    Ref<SceneBase> _curScene;
    DateTime _prevSendLogTime;
};
