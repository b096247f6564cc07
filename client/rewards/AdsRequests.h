#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/AdsRecords.h"

// Requests for rewards: for watching advertisements, for time away from the game, and for being connected.

class WWWGetPlayAds : public RequestOf<WWWGetPlayAds, GetPlayAdsReq, GetPlayAdsAck> {
protected:
    void Ack() override;
};

// Claims the reward for watching an advertisement.
class WWWPlayAdsRewardTime : public RequestOf<WWWPlayAdsRewardTime, PlayAdsRewardTimeReq, PlayAdsRewardTimeAck> {
public:
    static WWWPlayAdsRewardTime& Add(AdsRewardType type);  // creates it without sending it

protected:
    bool HasRecords() override { return false; }  // a response that only brings a message starts no cooldown
    void Ack() override;
};

// Claims the gold that has accumulated while the player was away.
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
    static constexpr bool DropsDoubleTaps = false;

protected:
    void Ack() override;
};
