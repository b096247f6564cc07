#pragma once

#include "protocol/requests/accountPermission.h"
#include "server/state/Database.h"
#include "server/state/Player.h"
#include "server/state/Refusal.h"

// A request while it's being carried out.
struct Visit {
    static constexpr int clockLeewaySeconds = 60;  // how early or late a client may be for a waiting time or an offer

    Database& database;  // with a transaction open for this request
    DateTime now;        // on the game clock
    uint64_t seed = 0;   // the server's seed, which determines all random draws
    int userId = 0;      // 0 before the player is known
    accountPermission::eType permission = accountPermission::ACCOUNT_USER;
    // The request delivers a store purchase, which the store won't report again after the answer.
    bool isStorePurchase = false;
    bool usesShownPrice = false;  // the player paid with items or currencies, at a price that the game has shown
    Player player{*this};
};
