#include "client/frame/scrolling/PinchZoom.h"

#include "client/core/Option.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/controls/UIScrollView.h"

void PinchZoom::InitPinchZoom(float curScale, float minScale, float maxScale, UIScrollView* scrollView) {
    _scrollView = scrollView;
    _curScale = curScale;
    ChangeScale(minScale, maxScale);
}

void PinchZoom::ChangeScale(float minScale, float maxScale) {
    _minScale = minScale;
    _maxScale = maxScale;
}

void PinchZoom::UpdateScale(float delta) {
    _curScale = Clamp(_curScale + delta, _minScale, _maxScale);
    Option::SetOption(Option::OptionType::BattleStagePinchScale, _curScale / _maxScale);
}

bool PinchZoom::Spread(float way) {
    UpdateScale(way);
    return true;
}

// Open popups and message boxes block the zoom. The popup StageRepeat, the panel for repeated battles, doesn't.
bool PinchZoom::IsBlocked() const {
    auto& popups = PopupManager::Instance();
    int beside = popups.IsOpenPopup("StageRepeat") ? 1 : 0;
    return popups.CheckOpenPopupCount() > beside || MsgBox::Instance().IsMsgBoxOpen();
}
