#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/ItemRecords.h"

// Selling items, and turning summon stones into their character.

class WWWSellItem : public RequestOf<WWWSellItem, SellItemReq, SellItemAck> {
protected:
    void Ack() override;
};

class WWWUseItem : public RequestOf<WWWUseItem, UseItemReq, UseItemAck> {
protected:
    void Ack() override;
};
