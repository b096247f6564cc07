#pragma once

#include "client/frame/windows/PopupBase.h"

// Which hot time comes on which day of the week. All of it stands in the template, and its only button closes it.
class PopupHottime_Schedule : public PopupBase {
public:
    void InitPopup() {}
};
