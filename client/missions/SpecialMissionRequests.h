#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/SpecialMissionRecords.h"

// Requests for the passes.

class WWWGetSpecialMission : public RequestOf<WWWGetSpecialMission, GetSpecialMissionReq, GetSpecialMissionAck> {
protected:
    void Ack() override;
};

class WWWSpecialMissionProgress
    : public RequestOf<WWWSpecialMissionProgress, SpecialMissionProgressReq, SpecialMissionProgressAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

    static void CheckDailyMission();  // makes the server count today's login

protected:
    bool isIndicator() const override { return false; }  // sent in the background, so it must not block taps
    void Ack() override;
};

class WWWSpecialMissionReward
    : public RequestOf<WWWSpecialMissionReward, SpecialMissionRewardReq, SpecialMissionRewardAck> {
protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;
};
