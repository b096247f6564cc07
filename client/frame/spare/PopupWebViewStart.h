#pragma once

#include "client/frame/windows/PopupWebView.h"

// The game's own web pages, each on a tab.
class PopupWebViewStart : public PopupWebView {
public:
    NESTED_ENUM(Tab, Event, News, Game8, Guide, Max);

    void InitPopup(Tab tab, EndCall del);
    void Message(UIButton& button) override;

private:
    void ChangeTab(Tab tab);

    Ref<SceneObject> _buttonRoot;
};
