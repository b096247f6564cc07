#pragma once

class GameServer;

// Adds the handlers for all requests. Where requests need database tables of their own, these functions create them,
// too.
void AddRequests(GameServer& server);

void AddSessionRequests(GameServer& server);
void AddAccountRequests(GameServer& server);
void AddClientRequests(GameServer& server);
void AddPlayerRequests(GameServer& server);
void AddBattleRequests(GameServer& server);
void AddStageRequests(GameServer& server);
void AddCharacterRequests(GameServer& server);
void AddCollectionRequests(GameServer& server);
void AddItemRequests(GameServer& server);
void AddTowerRequests(GameServer& server);
void AddMissionRequests(GameServer& server);
void AddEventRequests(GameServer& server);
void AddSpecialMissionRequests(GameServer& server);
void AddRegistrationRequests(GameServer& server);
void AddMailRequests(GameServer& server);
void AddAdsRequests(GameServer& server);
void AddShopRequests(GameServer& server);
void AddGachaRequests(GameServer& server);
void AddTestRequests(GameServer& server);
