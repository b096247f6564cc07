#pragma once

#include "client/frame/windows/PopupBase.h"

// Announces that an offer with steps has reached its next step. Afterwards, the results of the last pull close with it.
class PopupFxGatchaStepUp : public PopupBase {
public:
    void InitPopup(int openGachaGroupIdx);
    void Message(UIButton&) override {}

private:
    void OpenGachaItem();
    void AnimationEnd(SceneObject& popup);

    int _openGachaGroupIdx = 0;
};
