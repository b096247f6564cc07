#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;

// Stops the fight. The player goes on, starts it anew or gives up.
class PopupGamePause : public PopupBase {
public:
    void InitPopup(Battle& battle);
    void Message(UIButton& button) override;
    void PopupCloseCall() override;

private:
    void Resume();
    bool IsConfirmed(SceneObject& box, const UIButton& button);
    void CallBackGiveUp(SceneObject& box, UIButton& button);
    void CallBackReStart(SceneObject& box, UIButton& button);

    Ref<Battle> _battle;
    Ref<SceneObject> _question;  // whether the player means it
};
