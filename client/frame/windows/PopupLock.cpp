#include "client/frame/windows/PopupLock.h"

#include "client/frame/windows/ModalSheet.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/objects/Time.h"

void PopupLock::Show(float autoCloseTime) {
    auto& popups = PopupManager::Instance();
    if (popups.IsOpenPopup<PopupLock>()) return;
    if (auto lock = popups.Show<PopupLock>()) lock->InitPopup(autoCloseTime);
}

void PopupLock::Close() {
    PopupManager::Instance().Close<PopupLock>();
}

void PopupLock::InitPopup(float autoCloseTime) {
    ModalSheet::SetVeilAlpha(Object(), 0);
    _autoCloseTime = autoCloseTime;
}

void PopupLock::Update() {
    if (_autoCloseTime <= 0) return;
    _autoCloseTime -= Time::Delta();
    if (_autoCloseTime <= 0) Invoke(&PopupLock::ClosePopup, 0.1f);
}

void PopupLock::ClosePopup() {
    PopupManager::Instance().Close(Object());
}
