#pragma once

#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

class WebView;

// Shows web pages over the game, one at a time. Not in the editor.
class WebViewHost : public PerScene<WebViewHost> {
public:
    using LoadCompleteDelegate = Callback<void()>;
    using CloseDelegate = Callback<void(bool isError, const std::string& errorMsg)>;

    // In place of the page that is open, which is not told. Without a close delegate the page closes by itself.
    static Ref<WebView> Open(const std::string& url, LoadCompleteDelegate loadCompleteDelegate,
                             CloseDelegate closeDelegate);
    static void Load(const std::string& url);  // in the page that is open
    static void Close();
    static bool TakeBackKey();  // ends the page; false when none is shown
    // In pixels of the screen, from its upper left corner. Each page that is opened has to be told anew.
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
