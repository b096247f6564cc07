#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/HotTimeRecords.h"

// Gets the hot times that haven't ended yet. They start and end by the game clock, without another request.
class WWWGetEventBuff : public RequestOf<WWWGetEventBuff, GetEventBuffReq, GetEventBuffAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

protected:
    void Ack() override;
};
