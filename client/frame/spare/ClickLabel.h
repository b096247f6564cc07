#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

// For a label with a collider: opens a tapped link in the browser or, if there is a delegate, passes the link to it.
class ClickLabel : public Component {
public:
    using ClickLabelDelegate = Callback<void(const std::string& url)>;

    void SetDelegate(ClickLabelDelegate _delegate) { m_delegate = std::move(_delegate); }
    void OnClick() override;

    static std::string TouchedLink(const SceneObject& label);  // empty if the finger isn't on a link

private:
    ClickLabelDelegate m_delegate;
};
