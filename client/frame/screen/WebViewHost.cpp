#include "client/frame/screen/WebViewHost.h"

#include "base/Log.h"
#include "client/frame/screen/WebView.h"
#include "engine/device/Device.h"

Ref<WebView> WebViewHost::Open(const std::string& url, LoadCompleteDelegate loadCompleteDelegate,
                               CloseDelegate closeDelegate) {
    if (Device::IsEditor()) return nullptr;
    auto& host = Instance();
    host.CloseWebView();
    host._loadCompleteDelegate = std::move(loadCompleteDelegate);
    host._closeDelegate = std::move(closeDelegate);
    host.OpenWebView(url);
    return host._webView;
}

void WebViewHost::OpenWebView(const std::string& url) {
    _webView = Object().Create("WebView").Add<WebView>();
    _webView->onPageFinished = {this, &WebViewHost::OnPageFinished};
    _webView->onPageError = {this, &WebViewHost::OnPageError};
    _webView->Load(url);
}

void WebViewHost::Load(const std::string& url) {
    if (auto& view = Instance()._webView) view->Load(url);
}

void WebViewHost::Close() {
    Instance().CloseWebView();
}

void WebViewHost::CloseWebView() {
    if (_webView) _webView->Object().Destroy();
}

void WebViewHost::WebViewRect(int x, int y, int width, int height) {
    if (auto& view = Instance()._webView) view->SetFrame(x, y, width, height);
}

void WebViewHost::OnPageFinished() {
    _webView->Show();
    _loadCompleteDelegate();
}

void WebViewHost::OnPageError(const std::string& message) {
    Log::Error("Something wrong in webview loading: " + message);
    LeavePage(true, message);
}

bool WebViewHost::TakeBackKey() {
    if (!HasInstance() || !Instance()._webView || !Instance()._webView->IsShown()) return false;
    Instance().LeavePage(false, "");
    return true;
}

void WebViewHost::LeavePage(bool isError, const std::string& message) {
    if (_closeDelegate)
        _closeDelegate(isError, message);
    else
        CloseWebView();
}
