#include "client/frame/ClickLabel.h"

#include "engine/Device.h"
#include "engine/SceneObject.h"
#include "engine/TouchMessages.h"
#include "engine/UILabel.h"

void ClickLabel::OnClick() {
    auto* label = Object().Get<UILabel>();
    std::string url = label ? label->LinkAt(TouchMessages::HitPoint()) : "";
    if (url.empty()) return;
    if (m_delegate)
        m_delegate(url);
    else
        Device::OpenUrl(url);
}
