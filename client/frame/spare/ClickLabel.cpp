#include "client/frame/spare/ClickLabel.h"

#include "engine/device/Device.h"
#include "engine/input/TouchMessages.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"

std::string ClickLabel::TouchedLink(const SceneObject& label) {
    auto* text = label.Get<UILabel>();
    return text ? text->LinkAt(TouchMessages::HitPoint()) : "";
}

void ClickLabel::OnClick() {
    const std::string url = TouchedLink(Object());
    if (url.empty()) return;
    if (m_delegate)
        m_delegate(url);
    else
        Device::OpenUrl(url);
}
