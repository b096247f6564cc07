#pragma once

#include "protocol/requests/accountPermission.h"
#include "server/state/Database.h"
#include "server/state/Player.h"
#include "server/state/Refusal.h"

// One request while it is carried out.
struct Visit {
    static constexpr int clockLeewaySeconds = 60;  // by which a client may be early or late with a wait or an offer

    Database& database;  // in a transaction of its own
    DateTime now;        // on the game clock
    uint64_t seed = 0;   // the server's, from which all draws follow
    int userId = 0;      // 0 before the player is known
    accountPermission::eType permission = accountPermission::ACCOUNT_USER;
    bool isPaidFor = false;  // in the store, which does not bring again what was delivered
    bool hasPaid = false;    // with what he has, a price that his game has shown
    Player player{*this};
};
