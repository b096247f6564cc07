#include "client/frame/windows/PopupWait.h"

#include "client/frame/windows/PopupManager.h"

void PopupWait::Show() {
    auto& popups = PopupManager::Instance();
    if (!popups.IsOpenPopup<PopupWait>()) popups.Show<PopupWait>();
}

void PopupWait::Close() {
    PopupManager::Instance().Close<PopupWait>();
}
