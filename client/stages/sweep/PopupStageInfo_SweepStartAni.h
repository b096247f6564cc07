#pragma once

#include "client/frame/windows/PopupBase.h"

// A broom sweeps the stage clean and uncovers the result of the sweep. A tap ends the animation early.
class PopupStageInfo_SweepStartAni : public PopupBase {
public:
    void InitPopup(Callback<void()> callBack = {});  // `callBack` is called only if the animation plays to its end

private:
    void EndAnimation(SceneObject&);

    Callback<void()> _callBack;
};
