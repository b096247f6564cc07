#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// On a label with a collider: its links open in the browser, or go to who asks for them.
class ClickLabel : public Component {
public:
    using ClickLabelDelegate = Callback<void(const std::string& url)>;

    void SetDelegate(ClickLabelDelegate _delegate) { m_delegate = std::move(_delegate); }
    void OnClick() override;

    static std::string TouchedLink(const SceneObject& label);  // empty when the finger is on none

private:
    ClickLabelDelegate m_delegate;
};
