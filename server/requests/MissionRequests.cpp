#include "server/GameServer.h"
#include "server/requests/Requests.h"

void AddMissionRequests(GameServer&) {}
