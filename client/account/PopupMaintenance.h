#pragma once

#include <string>

#include "client/frame/windows/PopupBase.h"

// The servers are closed for a while. There is only the notice board to read, or to leave.
class PopupMaintenance : public PopupBase {
public:
    void InitPopup(const std::string& msg, std::string linkUrl);
    void Message(UIButton& button) override;

private:
    std::string _linkUrl;  // the notice about it; empty: the whole board
};
