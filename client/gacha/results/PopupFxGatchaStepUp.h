#pragma once

#include "client/frame/windows/PopupBase.h"

// A draw in steps has reached its next step. When it ends, the results of the last draw close with it.
class PopupFxGatchaStepUp : public PopupBase {
public:
    void InitPopup(int openGachaGroupIdx);
    void Message(UIButton&) override {}

private:
    void OpenGachaItem();
    void AnimationEnd(SceneObject& popup);

    int _openGachaGroupIdx = 0;
};
