#pragma once

#include "client/frame/windows/PopupBase.h"

// An invisible sheet that blocks touches on the scene, the other popups and most message boxes.
class PopupLock : public PopupBase {
public:
    // The lock closes after autoCloseTime seconds; 0 keeps it until Close is called. Does nothing if a lock is open
    // already.
    static void Show(float autoCloseTime);
    static void Close();

    void InitPopup(float autoCloseTime);
    void Update() override;

private:
    void ClosePopup();

    float _autoCloseTime = 0;
};
