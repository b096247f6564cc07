#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/ShopRecords.h"

// Requests for the shop.

class WWWBuyItem : public RequestOf<WWWBuyItem, BuyItemReq, BuyItemAck> {
public:
    // A request for something already paid must never be dropped as a double tap. Purchase::Lock prevents double taps.
    static constexpr bool DropsDoubleTaps = false;

protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;

private:
    void Book(const DesignShopData& product);
    void ReceiveGoods();
};

class WWWGetShopRecord : public RequestOf<WWWGetShopRecord, GetShopRecordReq, GetShopRecordAck> {
protected:
    void Ack() override;
};

// Fetches the player's monthly packages. The server then also mails the goods that are due from them.
class WWWGetShopMonthly : public RequestOf<WWWGetShopMonthly, GetShopMonthlyReq, GetShopMonthlyAck> {
public:
    static bool IsReq();  // true if the player has a package and the last response is from another day

protected:
    void Ack() override;
};
