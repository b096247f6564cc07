#include "client/connection/InstallConnection.h"

#include "client/account/AccountRequests.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/PlayerHooks.h"
#include "client/player/PlayerRequests.h"

void InstallConnection() {
    SceneDirector::waitForConnector = []() -> Routine {
        // Don't leave the scene while an error box is open. The box would disappear with it, although it offers the
        // only way on: no more requests are sent by then.
        while (!WebConnector::GetClearState() || WebConnector::IsErrorShown()) {
            // Show the loading indicator while waiting. Otherwise the player's tap would seem to have no effect, and
            // further taps would still work. Responses remove the indicator, so create it again in every frame.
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
