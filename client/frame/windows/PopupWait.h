#pragma once

#include "client/frame/windows/PopupBase.h"

// Covers the scene while a request is under way. The next response closes it.
class PopupWait : public PopupBase {
public:
    static void Show();
    static void Close();
};
