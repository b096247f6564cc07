#include "server/Requests.h"

void AddRequests(GameServer& server) {
    AddSessionRequests(server);
    AddAccountRequests(server);
    AddClientRequests(server);
}
