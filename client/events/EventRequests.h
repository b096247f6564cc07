#pragma once

#include "client/connection/WWWData.h"
#include "client/events/kinds/EventKinds.h"
#include "protocol/requests/EventRecords.h"

// Requests for the event list, event rewards and the gold event.

class WWWGetEventList : public RequestOf<WWWGetEventList, GetEventListReq, GetEventListAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

protected:
    void Ack() override;
};

// Claims one reward of an event of type Kind. The reward arrives by mail.
template <class Self, class Kind, class ReqRecord, class AckRecord = EventRewardAck>
class EventRewardRequest : public RequestOf<Self, ReqRecord, AckRecord> {
protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;
    virtual void ShowReward();
};

class WWWEventAccessReward : public EventRewardRequest<WWWEventAccessReward, EventAccess, EventAccessRewardReq> {};

class WWWEventAccessKeepReward
    : public EventRewardRequest<WWWEventAccessKeepReward, EventAccess, EventAccessKeepRewardReq> {};

class WWWEventAccessKeep2Reward
    : public EventRewardRequest<WWWEventAccessKeep2Reward, EventAccess, EventAccessKeep2RewardReq> {
protected:
    void Ack() override;
};

class WWWEventLoginReward : public EventRewardRequest<WWWEventLoginReward, EventLogin, EventLoginRewardReq> {};

class WWWEventLoginRepeatReward
    : public EventRewardRequest<WWWEventLoginRepeatReward, EventLogin, EventLoginRepeatRewardReq> {};

class WWWEventTeamLevelReward
    : public EventRewardRequest<WWWEventTeamLevelReward, EventTeamLevel, EventTeamLevelRewardReq> {};

class WWWEventRandomBoxReward : public EventRewardRequest<WWWEventRandomBoxReward, EventRandomBox,
                                                          EventRandomBoxRewardReq, EventRandomBoxRewardAck> {
protected:
    void Ack() override;
    void ShowReward() override;
};

class WWWGetGoldEventHistory
    : public RequestOf<WWWGetGoldEventHistory, GetGoldEventHistoryReq, GetGoldEventHistoryAck> {
protected:
    void Ack() override;
};

class WWWGetGoldEventReward : public RequestOf<WWWGetGoldEventReward, GetGoldEventRewardReq, GetGoldEventRewardAck> {
protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;
};
