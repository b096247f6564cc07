#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/ItemRecords.h"

// Requests to sell items and to turn summon stones into a character.

class WWWSellItem : public RequestOf<WWWSellItem, SellItemReq, SellItemAck> {
protected:
    void Ack() override;
};

class WWWUseItem : public RequestOf<WWWUseItem, UseItemReq, UseItemAck> {
protected:
    void Ack() override;
};
