#include "client/frame/screen/WebView.h"

#include "client/core/ResManager.h"
#include "engine/Screen.h"
#include "engine/controls/UIButton.h"
#include "engine/device/Device.h"
#include "engine/drawing/Canvas.h"
#include "engine/web/Web.h"
#include "engine/widgets/UISprite.h"

void WebView::Created() {
    _card = ResManager::GetObject_Inst("Common/", "Prefab_WebView", Object());
    _card->SetActive(false);
    _card->Child("Open").Need<UIButton>().onClick.push_back({this, [this](UIButton&) { Device::OpenUrl(_url); }});
}

void WebView::Update() {
    if (_request && _request->IsDone()) Arrived();
}

void WebView::Load(const std::string& url) {
    _url = url;
    _request = Web::Head(url);
}

void WebView::Arrived() {
    auto request = std::exchange(_request, nullptr);
    if (request->Error().empty())
        onPageFinished();  // a "not found" page counts as a page, too
    else
        onPageError(request->Error());
}

void WebView::Show() {
    _card->SetActive(true);
}

bool WebView::IsShown() const {
    return _card->IsActive();
}

void WebView::SetFrame(int x, int y, int width, int height) {
    const Vec2 corner{float(x), float(y)}, size{float(width), float(height)};
    Rect box = Screen::MainCanvas().View().Inverse().Bounds({corner, corner + size});
    _card->SetWorldPosition(box.Center());
    _card->Child("Background").Need<UISprite>().SetSize(box.Size());
}
