#pragma once

#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

struct GetEventBuffReq : ReqParam {};
struct GetEventBuffAck : AckParam {
    std::string _strBuffGroupList;  // JSON: a list of EventBuffGroup

    MORE_FIELDS(AckParam, _strBuffGroupList)
};
