#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/SpecialMissionRecords.h"

// The passes.

class WWWGetSpecialMission : public RequestOf<WWWGetSpecialMission, GetSpecialMissionReq, GetSpecialMissionAck> {
protected:
    void Ack() override;
};

class WWWSpecialMissionProgress
    : public RequestOf<WWWSpecialMissionProgress, SpecialMissionProgressReq, SpecialMissionProgressAck> {
public:
    static constexpr bool IsCheckRequestSpanTime = false;

    static void CheckDailyMission();  // has today's login counted

protected:
    bool isIndicator() const override { return false; }  // it leaves unasked, and must cost no tap
    void Ack() override;
};

class WWWSpecialMissionReward
    : public RequestOf<WWWSpecialMissionReward, SpecialMissionRewardReq, SpecialMissionRewardAck> {
protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;
};
