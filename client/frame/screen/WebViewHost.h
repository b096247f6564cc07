#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

class WebView;

// Shows web pages over the game, one at a time. Does nothing in the editor.
class WebViewHost : public PerScene<WebViewHost> {
public:
    using LoadCompleteDelegate = Callback<void()>;
    using CloseDelegate = Callback<void(bool isError, const std::string& errorMsg)>;

    // Replaces an open page without calling its delegates. If the player leaves the page or it fails to load, the close
    // delegate has to close it. Without a close delegate, the page closes by itself.
    static Ref<WebView> Open(const std::string& url, LoadCompleteDelegate loadCompleteDelegate,
                             CloseDelegate closeDelegate);
    static void Load(const std::string& url);  // replaces the page in the open view
    static void Close();
    static bool TakeBackKey();  // leaves the page; returns false if no page is shown
    // Places the page, in screen pixels from the upper left corner. Has to be called again for each page that is
    // opened.
    static void WebViewRect(int x, int y, int width, int height);

private:
    void OpenWebView(const std::string& url);
    void CloseWebView();
    void OnPageFinished();
    void OnPageError(const std::string& message);
    void LeavePage(bool isError, const std::string& message);

    LoadCompleteDelegate _loadCompleteDelegate;
    CloseDelegate _closeDelegate;
    Ref<WebView> _webView;
};
