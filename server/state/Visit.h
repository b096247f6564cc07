#pragma once

#include "protocol/requests/AckParam.h"
#include "protocol/requests/accountPermission.h"
#include "server/state/Database.h"

// One request while it is carried out.
struct Visit {
    Database& database;  // in a transaction of its own
    DateTime now;        // on the game clock
    int userId = 0;      // 0 before the player is known
    accountPermission::eType permission = accountPermission::ACCOUNT_USER;
};

// Thrown by a handler that refuses: what it has changed is undone, and the client gets the code.
struct Refusal {
    AckParam::STATE state;
};
