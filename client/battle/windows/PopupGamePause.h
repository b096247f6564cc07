#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;

// Pauses the fight, and lets the player resume, restart or give up.
class PopupGamePause : public PopupBase {
public:
    void InitPopup(Battle& battle);
    void Message(UIButton& button) override;
    void PopupCloseCall() override;

private:
    void Resume();
    bool CloseIfYes(SceneObject& box, const UIButton& button);
    void CallBackGiveUp(SceneObject& box, UIButton& button);
    void CallBackReStart(SceneObject& box, UIButton& button);

    Ref<Battle> _battle;
    Ref<SceneObject> _question;  // the open message box that asks for confirmation
};
