#pragma once

#include <string_view>

#include "client/frame/windows/SceneBase.h"

class UIButton;

// Where the game begins, and where it returns after an error that ends the session. Resets what the last run has built
// up, makes sure that the configuration can be reached, starts the phone's services and goes on to the login.
class TitleScene : public SceneBase {
public:
    // Uses the device's language, unless one has been chosen.
    static void InitLanguageOption();

    void InitScene() override;
    void EnterScene() override;
    void onTrackingCallback() override { MoveLoginScene(); }
    bool HasLetterBox() const override { return false; }
    bool AndroidBackButton() override { return false; }

    void Message(UIButton& button);
    void ShowSkip();

private:
    // The startup steps, in the order in which they run.
    void CheckConfiguration();
    void WWWResult(bool isReachable);
    void InvokeInitScene();
    void InitLanguage();
    void PushHandlerDelegate();
    void InitNaverSDK();
    void MoveLoginScene();
    void StartLogo();
    void EndLogo();

    void TablesFailed();
    void AskToStartAgain(std::string_view text);
    void CheckFailed(SceneObject& box, UIButton& button);

    bool _abnormalCheck = false;  // whether the configuration could be reached; further results are then ignored
};
