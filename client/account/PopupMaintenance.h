#pragma once

#include <string>

#include "client/frame/windows/PopupBase.h"

// Shown while the servers are down for maintenance. The player can only read the notice board or quit.
class PopupMaintenance : public PopupBase {
public:
    void InitPopup(const std::string& msg, std::string linkUrl);
    void Message(UIButton& button) override;

private:
    std::string _linkUrl;  // id of the maintenance notice; if empty, the whole notice board opens
};
