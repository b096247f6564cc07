#include "client/account/PopupMaintenance.h"

#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/VLNotice.h"
#include "engine/device/Device.h"

void PopupMaintenance::InitPopup(const std::string& msg, std::string linkUrl) {
    Fill::Text(Object(), "Msg", msg);
    _linkUrl = std::move(linkUrl);
}

void PopupMaintenance::Message(UIButton& button) {
    if (button.Name() == "Close") Device::Quit();
    if (button.Name() == "Yes") _linkUrl.empty() ? VLNotice::Show() : VLNotice::Show(_linkUrl);
}
