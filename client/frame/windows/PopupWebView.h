#pragma once

#include <string>

#include "client/frame/windows/PopupBase.h"

class WebView;

// A web page within the game.
class PopupWebView : public PopupBase {
public:
    using EndCall = Callback<void()>;

    void InitPopup(const std::string& url, EndCall del);
    void Message(UIButton& button) override;
    void PopupCloseCall() override { End(); }

protected:
    void Begin(EndCall del);
    void LoadURL(const std::string& url);  // replaces the page that is shown

private:
    void LoadComplete();
    void CloseFromWebView(bool isError, const std::string& errorMsg);
    void Close();
    void End();
    void PlacePage();

    EndCall _delegate;
    Ref<WebView> _page;  // null once another popup shows a web page
};
