#include "client/connection/InstallConnection.h"

#include "client/account/AccountRequests.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/PlayerHooks.h"
#include "client/player/PlayerRequests.h"

void InstallConnection() {
    SceneDirector::waitForConnector = []() -> Routine {
        // The box of an error has the only way on: with its scene it would go, and no request is sent any more.
        while (!WebConnector::GetClearState() || WebConnector::IsErrorShown()) {
            // Else the tap that leads on would seem lost, and others would still be taken. Answers take it away.
            WWWData::createStaticIndicator();
            co_await EndOfFrame{};
        }
        WWWData::removeStaticIndicator();
    };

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
