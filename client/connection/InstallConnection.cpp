#include "client/connection/InstallConnection.h"

#include "client/account/AccountRequests.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/PlayerHooks.h"

void InstallConnection() {
    SceneDirector::isConnectorIdle = &WebConnector::GetClearState;

    auto& player = PlayerHooks::Get();
    player.login = &WebConnector::Login;
    player.stopConnector = &WebConnector::Stop;
    player.saveClientSaves = [](auto& clientSaves) {
        auto& request = WebConnector::Instance().Add<WWWClientSave>();
        request.GetReq()._clientSaves = clientSaves;
        request.Req();
    };
}
