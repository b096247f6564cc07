#pragma once

#include "base/Fields.h"
#include "base/time/DateTime.h"
#include "protocol/progress/CUser.h"

// What requests and answers have in common. The records of the request "BuyItem" are BuyItemReq and BuyItemAck.
struct WWWParam {
    DateTime _time;  // a request's: when it was first sent, on the game clock; sent again it keeps that
    CUser _User;     // an answer's: after what the request did

    FIELDS(_time, _User)
};
