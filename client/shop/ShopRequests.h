#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/ShopRecords.h"

// The shop.

class WWWBuyItem : public RequestOf<WWWBuyItem, BuyItemReq, BuyItemAck> {
public:
    // The purchase's lock takes care of second taps, and what was paid must never be taken for one.
    static constexpr bool IsCheckRequestSpanTime = false;

protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;

private:
    void Book(const DesignShopData& product);
    void TakeGoods();
};

class WWWGetShopRecord : public RequestOf<WWWGetShopRecord, GetShopRecordReq, GetShopRecordAck> {
protected:
    void Ack() override;
};

// Also has the server mail what the packages owe.
class WWWGetShopMonthly : public RequestOf<WWWGetShopMonthly, GetShopMonthlyReq, GetShopMonthlyAck> {
public:
    static bool IsReq();  // it is due: the player has a package, and another day has begun since the last answer

protected:
    void Ack() override;
};
