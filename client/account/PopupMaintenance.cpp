#include "client/account/PopupMaintenance.h"

#include "client/frame/VLNotice.h"
#include "engine/Device.h"
#include "engine/UILabel.h"

void PopupMaintenance::InitPopup(const std::string& msg, std::string linkUrl) {
    Object().Child("Msg").Need<UILabel>().SetText(msg);
    _linkUrl = std::move(linkUrl);
}

void PopupMaintenance::Message(UIButton& button) {
    if (button.Name() == "Close") Device::Quit();
    if (button.Name() == "Yes") _linkUrl.empty() ? VLNotice::Show() : VLNotice::Show(_linkUrl);
}
