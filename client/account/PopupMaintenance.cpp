#include "client/account/PopupMaintenance.h"

#include "client/frame/windows/VLNotice.h"
#include "engine/device/Device.h"
#include "engine/widgets/UILabel.h"

void PopupMaintenance::InitPopup(const std::string& msg, std::string linkUrl) {
    Object().Child("Msg").Need<UILabel>().SetText(msg);
    _linkUrl = std::move(linkUrl);
}

void PopupMaintenance::Message(UIButton& button) {
    if (button.Name() == "Close") Device::Quit();
    if (button.Name() == "Yes") _linkUrl.empty() ? VLNotice::Show() : VLNotice::Show(_linkUrl);
}
