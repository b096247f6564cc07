#include "client/connection/InstallConnection.h"

#include "client/account/AccountRequests.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/PlayerHooks.h"
#include "client/player/PlayerRequests.h"

void InstallConnection() {
    SceneDirector::isConnectorIdle = &WebConnector::GetClearState;

    auto& player = PlayerHooks::Get();
    player.setParty = [](auto& party) {
        auto& request = WebConnector::Instance().Add<WWWSetParty>();
        request.GetReq()._curSlot = party._slot;
        request.GetReq()._partyList = {party};
        request.Req();
    };
    player.saveClientSaves = [](auto& clientSaves) {
        auto& request = WebConnector::Instance().Add<WWWClientSave>();
        request.GetReq()._clientSaves = clientSaves;
        request.Req();
    };
}
