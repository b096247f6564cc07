#include "client/account/InstallAccount.h"

#include "client/account/PopupMaintenance.h"
#include "client/account/PopupPlatformLogin.h"
#include "client/connection/ConnectionHooks.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/options/PopupOption.h"

void InstallAccount() {
    auto& connection = ConnectionHooks::Get();
    connection.showMaintenance = [](auto& text, auto& notice) {
        PopupManager::Instance().Show<PopupMaintenance>()->InitPopup(text, notice);
    };
    connection.offerPlatformLogin = [] {
        if (PopupPlatformLogin::IsAnswer || PopupPlatformLogin::WasGuest()) return false;
        PopupManager::Instance().Show<PopupPlatformLogin>()->InitPopup();
        return true;
    };
    connection.showIntegration = [](auto& request, auto& answer) {
        if (auto popup = PopupManager::Instance().GetPopupScript<PopupPlatformLogin>())
            popup->IntegrationAck(request, answer);
        if (auto popup = PopupManager::Instance().GetPopupScript<PopupOption>()) popup->IntegrationAck(request, answer);
    };
    connection.accountDeleted.push_back(&PopupPlatformLogin::Forget);
}
