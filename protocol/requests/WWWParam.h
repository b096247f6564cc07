#pragma once

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "protocol/progress/CUser.h"

// The common fields of requests and responses. The records of the request "BuyItem" are BuyItemReq and BuyItemAck.
struct WWWParam {
    DateTime _time;  // in a request: game-clock time at which it was first sent; a retry keeps it
    CUser _User;     // in a response: the state after the request

    FIELDS(_time, _User)
};
