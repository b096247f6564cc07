#include "client/frame/widgets/ClickLabel.h"

#include "engine/device/Device.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"

void ClickLabel::OnClick() {
    auto* label = Object().Get<UILabel>();
    std::string url = label ? label->LinkAt(TouchMessages::HitPoint()) : "";
    if (url.empty()) return;
    if (m_delegate)
        m_delegate(url);
    else
        Device::OpenUrl(url);
}
