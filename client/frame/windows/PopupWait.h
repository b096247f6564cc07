#pragma once

#include "client/frame/windows/PopupBase.h"

// Shown while the server is asked; any answer closes it.
class PopupWait : public PopupBase {
public:
    static void Show();
    static void Close();
};
