#pragma once

#include "client/frame/windows/PopupBase.h"

// A broom sweeps the stage, in front of what the sweep has brought. A tap ends it early.
class PopupStageInfo_SweepStartAni : public PopupBase {
public:
    void InitPopup(Callback<void()> callBack = {});  // called when it has played to its end

private:
    void EndAnimation(SceneObject&);

    Callback<void()> _callBack;
};
