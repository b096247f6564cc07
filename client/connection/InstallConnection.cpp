#include "client/connection/InstallConnection.h"

#include "client/account/AccountRequests.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/PlayerHooks.h"
#include "client/player/PlayerRequests.h"

void InstallConnection() {
    // The box of an error has the only way on: with its scene it would go, and no request is sent any more.
    SceneDirector::isConnectorIdle = [] { return WebConnector::GetClearState() && !WebConnector::IsErrorShown(); };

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
