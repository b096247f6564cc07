#include "client/frame/windows/PopupBase.h"

#include "client/frame/windows/ModalSheet.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/frame/windows/SceneTopBar.h"

void PopupBase::Message(UIButton&) {
    PopupManager::Instance().Close(Object());
}

void PopupBase::UpdateNew() {
    if (auto* topBar = Object().Get<SceneTopBar>()) topBar->UpdateNew();
}

void PopupBase::UpdateCurrency() {}  // CurrencyView counters are refreshed by PlayerViews

void PopupBase::OpenAnimation(PopupAnimation openAnimation) {
    ModalSheet::Hide(Object());
    auto opened = [this](SceneObject&) { PopupOpenCall(); };
    std::string clip(EnumName(openAnimation));
    _opening = Run(ModalSheet::Open(Object(), clip, {this, opened}));
}

void PopupBase::SendPopupCloseCall() {
    if (auto* scene = SceneDirector::GetCurScene()) scene->PopupClosed();
    PopupCloseCall();
}
