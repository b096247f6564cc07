#pragma once

#include "client/connection/WWWData.h"
#include "protocol/wire/Json.h"

// For the .cpp files of the requests alone: who only sends one need not compile how its records are written and read.

template <class Self, class ReqRecord, class AckRecord>
std::string RequestOf<Self, ReqRecord, AckRecord>::WriteRequest() const {
    return Json::Write(_reqParam);
}

template <class Self, class ReqRecord, class AckRecord>
void RequestOf<Self, ReqRecord, AckRecord>::ReadAnswer(const Json& json) {
    _ackParam = json.As<AckRecord>();
}
