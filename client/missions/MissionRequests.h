#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/MissionRecords.h"

// Missions and achievements. Windows claim through MissionProgressManager, so that no claim overtakes its progress.

class WWWGetMission : public RequestOf<WWWGetMission, GetMissionReq, GetMissionAck> {
protected:
    bool HasRecords() override { return !GetAck()._listData.empty(); }  // without them no mission would be left
    void Ack() override;
};

class WWWResetDailyMission : public RequestOf<WWWResetDailyMission, ResetDailyMissionReq, ResetDailyMissionAck> {
protected:
    bool isIndicator() const override { return false; }  // midnight must cost no tap
    bool HasRecords() override { return !GetAck()._listData.empty(); }
    void Ack() override;
};

class WWWMissionProgress : public RequestOf<WWWMissionProgress, MissionProgressReq, MissionProgressAck> {
public:
    static constexpr auto Channel = WebConnector::mission;
    static constexpr bool IsCheckRequestSpanTime = false;

protected:
    bool Correction() override;
    void Ack() override;
};

class WWWMissionReward : public RequestOf<WWWMissionReward, MissionRewardReq, MissionRewardAck> {
public:
    static void Claim(const std::vector<int>& missionListIds, UIButton* btn);
    static bool IsClaiming();  // by itself, or behind progress that is on its way

protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;
};

class WWWAchievementProgress
    : public RequestOf<WWWAchievementProgress, AchievementProgressReq, AchievementProgressAck> {
public:
    static constexpr auto Channel = WebConnector::achievement;
    static constexpr bool IsCheckRequestSpanTime = false;

protected:
    bool Correction() override;
    void Ack() override;
};

class WWWAchievementReward : public RequestOf<WWWAchievementReward, AchievementRewardReq, AchievementRewardAck> {
public:
    static void Claim(const std::vector<int>& stepGroups, UIButton* btn);
    static bool IsClaiming();  // by itself, or behind progress that is on its way

protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;
};

class WWWAchievementDayReward
    : public RequestOf<WWWAchievementDayReward, AchievementDayRewardReq, AchievementDayRewardAck> {};

class WWWUpdatePlayTimeAchievement
    : public RequestOf<WWWUpdatePlayTimeAchievement, UpdatePlayTimeAchievementReq, UpdatePlayTimeAchievementAck> {};

// A claim that the server's state does not allow is no reason to go back to the title: the player is told, and the
// answer counts as a success without a handler. False for any other answer.
bool RefuseEndedClaim(AckParam& ack);
