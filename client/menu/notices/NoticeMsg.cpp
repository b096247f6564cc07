#include "client/menu/notices/NoticeMsg.h"

#include "client/core/ResManager.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/animation/Tweens.h"
#include "engine/widgets/UILabel.h"
#include "protocol/requests/AccountRecords.h"

namespace {

constexpr int passes = 3;
constexpr float passSeconds = 15;
constexpr float overhang = 10;
constexpr float topBar = 160;  // height of the top bar, including the purse that hangs from it

bool IsBelowWindow() {
    return PopupManager::HasInstance() && PopupManager::Instance().CheckOpenPopup();
}

}  // namespace

void NoticeMsg::Created() {
    _background = ResManager::GetObject_Inst("Common/", "Prefab_NoticeMsg", Object()).Child("Background");
    _background->SetActive(false);
}

void NoticeMsg::Add(const std::vector<NoticeInfo>& list) {
    NoticeMsg& strip = Instance();
    for (auto& notice : list)
        if (strip._readList.insert(notice._idx).second) strip._workQueue.push_back(notice._msg);
}

void NoticeMsg::Hide() {
    Instance()._isRunning = false;
    Instance()._background->SetActive(false);
}

void NoticeMsg::Update() {
    if (_isRunning) return _background->SetActive(!IsBelowWindow());
    if (_workQueue.empty() || IsBelowWindow()) return;
    Show(_workQueue.front());
    _workQueue.pop_front();
}

void NoticeMsg::Show(const std::string& text) {
    _isRunning = true;
    _background->SetActive(true);
    Fill::Text(*_background, "Msg", text);
    _showCount = passes - 1;
    StartPass();
}

void NoticeMsg::StartPass() {
    const Vec2 screen = LetterBox::VisibleSize();
    const float width = screen.x + overhang;
    auto& strip = _background->Need<UIWidget>();
    strip.SetWidth(width);
    _background->SetPosition({0, (screen.y - strip.Size().y) / 2 - topBar});
    SceneObject& text = _background->Child("Msg");
    const Vec2 from{width / 2, 0}, to{-width / 2 - text.Need<UILabel>().Size().x, 0};
    TweenPosition::Begin(text, passSeconds, from, to).onEnd = {this, &NoticeMsg::Finish};
}

void NoticeMsg::Finish() {
    if (--_showCount >= 0)
        StartPass();
    else
        Hide();
}
