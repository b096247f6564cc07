#include "client/frame/PopupBase.h"

#include "client/frame/CurrencyView.h"
#include "client/frame/ModalSheet.h"
#include "client/frame/PopupManager.h"
#include "client/frame/SceneBase.h"
#include "client/frame/SceneDirector.h"
#include "client/frame/SceneTopBar.h"

void PopupBase::Message(UIButton&) {
    PopupManager::Instance().Close(Object());
}

void PopupBase::UpdateNew() {
    if (auto* topBar = Object().Get<SceneTopBar>()) topBar->UpdateNew();
}

void PopupBase::UpdateCurrency() {
    for (auto* view : Object().AllBelow<CurrencyView>()) view->UpdateCurrency();
}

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
