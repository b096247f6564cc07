#include "client/connection/ConnectionBox.h"

#include "client/connection/CheckRequestSpanTime.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/PopupWait.h"
#include "client/frame/windows/SceneDirector.h"

namespace {

constexpr int depthAboveOverlays = 300010;

bool IsCovered() {
    auto& popups = PopupManager::Instance();
    return popups.IsOpenPopup<PopupWait>() || popups.IsOpenPopup<PopupLock>();
}

void MoveTitle(SceneObject& box, UIButton&) {
    CheckRequestSpanTime::CheckDicClear();
    SceneDirector::Instance().ForceChangeScene("Title", SceneDirector::LoadingType::Fade);
    MsgBox::Instance().Close(box);
}

}  // namespace

Ref<SceneObject> ConnectionBox::Show(std::string_view text, MsgBox::PopupMessage callBack) {
    auto& boxes = MsgBox::Instance();
    auto box = boxes.Show(MsgBox::MsgBox_One, text, std::move(callBack));
    box->Add<MsgBoxIgnoreBackButton>();
    if (IsCovered()) boxes.ChangeDepth(*box, std::max(depthAboveOverlays, boxes.GetNextPopupDepth()));
    return box;
}

Ref<SceneObject> ConnectionBox::ShowReturnToTitle(std::string_view text) {
    return Show(text, {&MsgBox::Instance(), MoveTitle});
}
