#include "client/frame/windows/SceneDirector.h"

#include "base/Log.h"
#include "base/time/Clock.h"
#include "client/core/Option.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/screen/WebViewHost.h"
#include "client/frame/windows/BackKey.h"
#include "client/frame/windows/Loading.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/SceneTopBar.h"
#include "engine/EngineLoop.h"
#include "engine/Screen.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/input/Input.h"
#include "engine/objects/Time.h"
#include "phone/PhoneSheet.h"
#include "tables/TableManager.h"

namespace {

constexpr const char* transitScene = "Loading";
constexpr float fadeSpeed = 9;  // change of alpha per second
constexpr float maxBlurSeconds = 0.5f;
constexpr double delaySendLog = 30;
constexpr int quitText = 100008;
constexpr int quitDepth = 200010;  // above every popup but PopupLock and PopupWait

// Calls one step of a scene and catches its errors, so that the game can't get stuck between two scenes.
void Tell(SceneBase* scene, void (SceneBase::*step)(), const char* name) {
    if (scene) Guarded(scene, name, [&] { (scene->*step)(); });
}

// Returns whether the scene "Loading" is showing a box or popup. The black sheet would hide it, and the game would wait
// forever for the player's reply.
bool IsAskingInTransit() {
    if (Scenes::ActiveName() != transitScene) return false;
    return (MsgBox::HasInstance() && MsgBox::Instance().CheckOpenPopup()) ||
           (PopupManager::HasInstance() && PopupManager::Instance().CheckOpenPopup());
}

Vec2 WindowSize() {
    return {float(Device::ScreenWidth()), float(Device::ScreenHeight())};
}

}  // namespace

void SceneDirector::Created() {
    _prevSendLogTime = Clock::UtcNow().AddSeconds(delaySendLog);
    Screen::SetOverlay({this, [this](Canvas& canvas) { DrawFade(canvas); }});
}

SceneBase* SceneDirector::GetCurScene() {
    return HasInstance() ? Instance()._curScene.Get() : nullptr;
}

void SceneDirector::SetCurrentScene(SceneBase& scene) {
    _curScene = scene;
}

LetterBox* SceneDirector::GetLetterBox() {
    auto* scene = GetCurScene();
    return scene ? scene->GetLetterBox() : nullptr;
}

void SceneDirector::ChangeScene(const std::string& sceneName, LoadingType loadingType) {
    Instance().LoadScene(sceneName, loadingType, false);
}

void SceneDirector::ForceChangeScene(const std::string& sceneName, LoadingType loadingType) {
    StopChange();
    LoadScene(sceneName, loadingType, true);
    Tell(GetCurScene(), &SceneBase::StopLoading, "StopLoading");
}

void SceneDirector::CallOffChange() {
    if (_isWaiting)
        StopChange();
    else if (IsChangeScene())
        _sceneName = "Title";
}

void SceneDirector::StopChange() {
    StopRoutines();
    _isChangeScene = _isFade = _isWaiting = _isInTransit = false;
}

void SceneDirector::LoadScene(const std::string& sceneName, LoadingType loadingType, bool isForceChangeScene) {
    if (IsChangeScene()) return;
    Time::SetScale(1);
    _prevSceneName = Scenes::ActiveName();
    if (sceneName == "Title") SoundManager::Instance().StopSound();
    _sceneName = sceneName;
    _fadeAlpha = 0;
    if (isForceChangeScene || loadingType == LoadingType::Normal)
        Run(ChangeSceneStart());
    else
        Run(loadingType == LoadingType::Fade ? Fade() : FadeEffect());
}

void SceneDirector::EndLoading(const std::string& sceneName) {
    Instance().EndLoadingScene(sceneName);
}

void SceneDirector::EndLoadingScene(const std::string& sceneName) {
    if (!_isInTransit || sceneName != _sceneName) return;
    _isInTransit = false;
    Run(_isFade ? ContinueFade() : ChangeSceneEnd());
}

Routine SceneDirector::ChangeSceneStart() {
    _isChangeScene = true;
    co_await CheckRemainPacket();
    Loading::Instance().StartLoading();
    co_await EndOfFrame{};
    co_await LeaveScene();
    co_await LoadTransit();
}

Routine SceneDirector::ChangeSceneEnd() {
    Log::Normal(fmt::format("Prev Scene = {}  NextScene = {}", _prevSceneName, _sceneName));
    co_await LoadLevel();
    Loading::Instance().EndLoading();
    _isChangeScene = false;
}

Routine SceneDirector::Fade() {
    _isFade = true;
    co_await CheckRemainPacket();
    co_await FadeTo(1);
    co_await EndOfFrame{};
    co_await LeaveScene();
    co_await LoadTransit();
}

Routine SceneDirector::ContinueFade() {
    co_await LoadLevel();
    co_await NextFrame{};
    co_await EndOfFrame{};
    co_await FadeTo(0);
    _isFade = false;
}

Routine SceneDirector::FadeEffect() {
    _isFade = true;
    co_await CheckRemainPacket();
    co_await FadeTo(1);
    co_await EndOfFrame{};
    co_await LeaveScene();
    co_await ContinueFade();
}

Routine SceneDirector::CheckRemainPacket() {
    // A forced change can begin while a scene is being loaded. Let that load finish first.
    if (_Async && !_Async->IsDone()) co_await _Async;
    _isWaiting = true;
    co_await waitForConnector();
    _isWaiting = false;
}

Routine SceneDirector::LeaveScene() {
    Tell(GetCurScene(), &SceneBase::ExitScene, "ExitScene");
    co_await EndOfFrame{};
}

Routine SceneDirector::LoadTransit() {
    _isInTransit = true;
    _Async = Scenes::Load(transitScene);
    co_await _Async;
}

Routine SceneDirector::LoadLevel() {
    _Async = Scenes::Load(_sceneName);
    co_await _Async;
    co_await EndOfFrame{};
    PopupLock::Show(0);  // the scene is there and would take taps before it can be seen
    // Enter the scene only when its pictures are sharp. It is already being drawn behind the loading page.
    for (float waited = 0; Picture::IsRasterising() && waited < maxBlurSeconds; waited += Time::RealDelta())
        co_await EndOfFrame{};
    if (auto lock = PopupManager::Instance().GetPopupScript<PopupLock>()) lock->InitPopup(0.2f);
    Tell(GetCurScene(), &SceneBase::EnterScene, "EnterScene");
    co_await EndOfFrame{};
}

Routine SceneDirector::FadeTo(float alpha) {
    float from = 1 - alpha;
    for (float passed = Time::Delta() * fadeSpeed; passed < 1; passed += Time::Delta() * fadeSpeed) {
        _fadeAlpha = Mix(from, alpha, passed);
        co_await EndOfFrame{};
    }
    _fadeAlpha = alpha;
    co_await NextFrame{};
}

void SceneDirector::DrawFade(Canvas& canvas) const {
    if (_isFade && !IsAskingInTransit()) canvas.DrawBox({}, canvas.Visible(), {0, 0, 0, _fadeAlpha});
}

void SceneDirector::Update() {
    // Unlike on a phone, the player can resize the window at any time.
    if (WindowSize() != _screen) InitSceneDirector();
    LogScreen();
    if (Input::IsReleased(Key::Back)) HandleBackKey();
}

void SceneDirector::LogScreen() {
    auto now = Clock::UtcNow();
    auto& name = Scenes::ActiveName();
    if (now < _prevSendLogTime || name.empty()) return;
    _prevSendLogTime = now.AddSeconds(delaySendLog);
    if (name != transitScene) logScreen(name);
}

// Offers the back key to whatever is open, from top to bottom, until something uses it.
void SceneDirector::HandleBackKey() {
    if (PhoneSheet::IsOpen()) return;
    if (MsgBox::Instance().CloseTopMsg()) return;
    if (WebViewHost::TakeBackKey()) return;
    if (closeTutorial()) return;
    if (PopupManager::Instance().CloseTopPopup()) return;
    auto* scene = GetCurScene();
    if (!scene || (scene->_attachTopUI && scene->_attachTopUI->CheckEscapeMenu())) return;
    if (scene->AndroidBackButton() && !BackKey::IsMeantForAPopup()) AskToQuit();
}

void SceneDirector::AskToQuit() {
    Preferences::Save();
    auto& boxes = MsgBox::Instance();
    auto box =
        boxes.Show(MsgBox::MsgBox_Two, TableManager::CommonString(quitText), {this, &SceneDirector::callBackQuit});
    if (box) boxes.ChangeDepth(*box, quitDepth);
}

void SceneDirector::callBackQuit(SceneObject& obj, UIButton& btn) {
    if (btn.Name() == "Yes") Device::Quit();
    MsgBox::Instance().Close(obj);
}

void SceneDirector::Paused() {
    auto* scene = GetCurScene();
    if (!scene) return;
    Tell(scene, &SceneBase::PauseScene, "PauseScene");
    EngineLoop::SetFrameRate(30);
}

void SceneDirector::Resumed() {
    auto* scene = GetCurScene();
    if (!scene) return;
    Tell(scene, &SceneBase::ResumeScene, "ResumeScene");
    Invoke(&SceneDirector::UpdateFrameRate, 5);
}

void SceneDirector::UpdateFrameRate() {
    EngineLoop::SetFrameRate(Option::GetOption(Option::OptionType::LowQuality, 0) == 1 ? 30 : 60);
}

void SceneDirector::ApplicationQuit() {
    Tell(GetCurScene(), &SceneBase::ApplicationQuit, "ApplicationQuit");
}

void SceneDirector::onTrackingCallback() {
    Tell(GetCurScene(), &SceneBase::onTrackingCallback, "onTrackingCallback");
}

void SceneDirector::InitSceneDirector() {
    Option::SetOption(Option::OptionType::Original_Screen_Width, Device::ScreenWidth());
    Option::SetOption(Option::OptionType::Original_Screen_Height, Device::ScreenHeight());
    _screen = WindowSize();
    ChangeScreen();
}

void SceneDirector::ChangeScreen() {
    if (auto* scene = GetCurScene()) scene->UpdateLetterBox();
}

void SceneDirector::BuildButtonMessage(const SceneObject& root, const Callback<void(UIButton&)>& message) {
    for (auto* button : root.AllBelow<UIButton>()) button->onClick = {message};
    SoundManager::Instance().UpdateButtonSound(root);
}
