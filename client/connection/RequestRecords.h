#pragma once

#include "client/connection/WWWData.h"
#include "protocol/wire/Json.h"

// Include this only in the .cpp files of requests. Code that merely sends a request then doesn't have to compile the
// code that reads and writes its records.

template <class Self, class ReqRecord, class AckRecord>
std::string RequestOf<Self, ReqRecord, AckRecord>::WriteRequest() const {
    return Json::Write(_reqParam);
}

template <class Self, class ReqRecord, class AckRecord>
void RequestOf<Self, ReqRecord, AckRecord>::ReadAnswer(const Json& json) {
    _ackParam = json.As<AckRecord>();
}
