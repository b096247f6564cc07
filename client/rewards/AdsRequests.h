#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/AdsRecords.h"

// Rewards for watching an advertisement, for having been away, and for being connected.

class WWWGetPlayAds : public RequestOf<WWWGetPlayAds, GetPlayAdsReq, GetPlayAdsAck> {
protected:
    void Ack() override;
};

// An advertisement was watched to its end.
class WWWPlayAdsRewardTime : public RequestOf<WWWPlayAdsRewardTime, PlayAdsRewardTimeReq, PlayAdsRewardTimeAck> {
public:
    static WWWPlayAdsRewardTime& Add(AdsRewardType type);  // not sent yet

protected:
    bool HasRecords() override { return false; }  // a message pays nothing, and holds back no advertisement
    void Ack() override;
};

// The gold that has gathered while the player was away.
class WWWLoginReward : public RequestOf<WWWLoginReward, LoginRewardReq, LoginRewardAck> {
protected:
    void Ack() override;
};

class WWWReadyAdsRewardTime : public RequestOf<WWWReadyAdsRewardTime, ReadyAdsRewardTimeReq, ReadyAdsRewardTimeAck> {
protected:
    void Ack() override;
};

class WWWRevenueAds : public RequestOf<WWWRevenueAds, RevenueAdsReq, RevenueAdsAck> {};

class WWWGetConnectReward : public RequestOf<WWWGetConnectReward, GetConnectRewardReq, GetConnectRewardAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;

protected:
    void Ack() override;
};
