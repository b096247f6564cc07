#pragma once

#include "client/frame/windows/PopupBase.h"

class AttachGuide;

// A page of help.
class PopupGuide : public PopupBase {
public:
    void InitPopup(const AttachGuide& attach);
};
