#pragma once

#include "client/frame/windows/PopupBase.h"

// Shows which day of the week has which hot time. The content is in the template; the only button closes the window.
class PopupHottime_Schedule : public PopupBase {
public:
    void InitPopup() {}
};
