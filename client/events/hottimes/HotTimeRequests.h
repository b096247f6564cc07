#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/HotTimeRecords.h"

// The hot times that have not ended yet. They begin and end by the game's clock, without another request.
class WWWGetEventBuff : public RequestOf<WWWGetEventBuff, GetEventBuffReq, GetEventBuffAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;

protected:
    void Ack() override;
};
