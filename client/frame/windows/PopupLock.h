#pragma once

#include "client/frame/windows/PopupBase.h"

// An invisible sheet above everything that takes all touches.
class PopupLock : public PopupBase {
public:
    static void Show(float autoCloseTime);  // 0: until it is closed. One that is open keeps its own time.
    static void Close();

    void InitPopup(float autoCloseTime);
    void Update() override;

private:
    void ClosePopup();

    float _autoCloseTime = 0;
};
