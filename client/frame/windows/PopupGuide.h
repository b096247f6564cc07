#pragma once

#include "client/frame/windows/PopupBase.h"

class AttachGuide;

// A help page.
class PopupGuide : public PopupBase {
public:
    void InitPopup(const AttachGuide& attach);
};
