#include "server/requests/Requests.h"

void AddRequests(GameServer& server) {
    AddSessionRequests(server);
    AddAccountRequests(server);
    AddClientRequests(server);
    AddPlayerRequests(server);
    AddBattleRequests(server);
    AddStageRequests(server);
    AddCharacterRequests(server);
    AddCollectionRequests(server);
    AddItemRequests(server);
    AddTowerRequests(server);
    AddMissionRequests(server);
    AddEventRequests(server);
    AddSpecialMissionRequests(server);
    AddRegistrationRequests(server);
    AddMailRequests(server);
    AddAdsRequests(server);
    AddShopRequests(server);
    AddGachaRequests(server);
    AddTestRequests(server);
}
