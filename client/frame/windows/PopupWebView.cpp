#include "client/frame/windows/PopupWebView.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "client/frame/screen/DeviceHelpers.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/screen/WebView.h"
#include "client/frame/screen/WebViewHost.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"

namespace {

constexpr int openError = 100132;

}  // namespace

void PopupWebView::InitPopup(const std::string& url, EndCall del) {
    Begin(std::move(del));
    Log::Normal("Open Webview: " + url);
    LoadURL(url);
}

void PopupWebView::Begin(EndCall del) {
    _delegate = std::move(del);
    if (auto* indicator = Object().Find("Indicator")) indicator->SetActive(true);
}

void PopupWebView::LoadURL(const std::string& url) {
    _page = WebViewHost::Open(url, {this, &PopupWebView::LoadComplete}, {this, &PopupWebView::CloseFromWebView});
    PlacePage();
}

// Puts the web page over the white part of the popup. Web pages are placed in screen pixels, not in design units.
void PopupWebView::PlacePage() {
    Vec2 screen = Util::OriginalScreenSize();
    Vec2 design = LetterBox::VisibleSize();

    auto& white = Object().Child("BG/White");
    auto& sprite = white.Need<UISprite>();
    Vec2 place = white.Position(), scale{screen.x / design.x, screen.y / design.y};
    Vec2 half{float(sprite.Width() / 2), float(sprite.Height() / 2)};
    Vec2 corner = scale * (design * 0.5f - half + Vec2{std::abs(place.x), std::abs(place.y)});
    Vec2 size = scale * Vec2{float(sprite.Width()), float(sprite.Height())};
    WebViewHost::WebViewRect(int(corner.x), int(corner.y), int(size.x), int(size.y));
}

void PopupWebView::Message(UIButton& button) {
    if (button.Name() == "Close") Close();
}

void PopupWebView::LoadComplete() {
    if (auto* indicator = Object().Find("Indicator")) indicator->SetActive(false);
}

void PopupWebView::CloseFromWebView(bool isError, const std::string& errorMsg) {
    Invoke(&PopupWebView::Close, 0.1f);
    if (isError)
        MsgBox::Instance().Show(MsgBox::MsgBox_One, FormatText(TableManager::CommonString(openError), errorMsg));
}

void PopupWebView::Close() {
    End();
    PopupManager::Instance().Close(Object(), PopupAnimation::None);
}

// Can run twice while the popup closes, but calls the delegate only once.
void PopupWebView::End() {
    std::exchange(_delegate, {})();
    if (_page) WebViewHost::Close();
}
