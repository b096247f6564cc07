#include "server/GameServer.h"
#include "server/requests/Requests.h"

void AddBattleRequests(GameServer&) {}
