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

// Moves the game from scene to scene, one change at a time, and hands the back key to whoever is on top.
class SceneDirector : public Persistent<SceneDirector> {
public:
    // Normal and Fade load through the scene "Loading", with its bar or behind a black sheet; FadeEffect goes straight.
    NESTED_ENUM(LoadingType, Normal, Fade, FadeEffect);

    // Dropped while another change runs.
    static void ChangeScene(const std::string& sceneName, LoadingType loadingType = LoadingType::Normal);
    // Ends the change that runs, and loads with the bar whatever the type. For what the game cannot go on after.
    void ForceChangeScene(const std::string& sceneName, LoadingType loadingType);
    // For an error that ends the session: the scene that asks about it stays, and if it can't, the title comes next.
    void CallOffChange();
    // The scene "Loading" is done. Any other name than that of the pending scene is ignored.
    static void EndLoading(const std::string& sceneName);
    bool IsChangeScene() const { return _isFade || _isChangeScene; }

    static SceneBase* GetCurScene();  // none before the first
    void SetCurrentScene(SceneBase& scene);
    static LetterBox* GetLetterBox();
    static const std::string& GetLastScene() { return Instance()._sceneName; }  // where the last change leads
    void SetLastSceneName(const std::string& sceneName) { _sceneName = sceneName; }
    static const std::string& GetPrevSceneName() { return Instance()._prevSceneName; }  // where it began

    void InitSceneDirector();  // keeps the size of the screen
    void ChangeScreen();

    // Every button below the object, hidden ones too, calls this alone, and clicks.
    static void BuildButtonMessage(const SceneObject& root, const Callback<void(UIButton&)>& message);

    static void ApplicationQuit();
    static void UpdateFrameRate();  // as the player has chosen
    void onTrackingCallback();

    // What rooms above this one add at the start of the program.
    static inline std::function<Routine()> waitForConnector;  // before a scene is left
    static inline std::function<bool()> closeTutorial;        // on the back key; false when none shows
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
    bool _isChangeScene = false;  // with the loading bar
    bool _isFade = false;         // with the black sheet
    bool _isWaiting = false;      // for requests, in the old scene
    bool _isInTransit = false;    // the scene "Loading" has still to say that it is done
    float _fadeAlpha = 0;
    Vec2 _screen;  // in pixels
    std::shared_ptr<const Waitable> _Async;
    Ref<SceneBase> _curScene;
    DateTime _prevSendLogTime;
};
