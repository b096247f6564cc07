#pragma once

class GameServer;

// Every request that the server can answer. A family of them makes the tables that it needs.
void AddRequests(GameServer& server);

void AddSessionRequests(GameServer& server);
void AddAccountRequests(GameServer& server);
void AddClientRequests(GameServer& server);
