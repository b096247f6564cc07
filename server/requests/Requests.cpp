#include "server/requests/Requests.h"

void AddRequests(GameServer& server) {
    AddSessionRequests(server);
    AddAccountRequests(server);
    AddClientRequests(server);
    AddPlayerRequests(server);
    AddBattleRequests(server);
    AddStageRequests(server);
    AddCharacterRequests(server);
    AddItemRequests(server);
    AddTowerRequests(server);
    AddMissionRequests(server);
    AddEventRequests(server);
    AddMailRequests(server);
    AddShopRequests(server);
    AddGachaRequests(server);
    AddTestRequests(server);
}
