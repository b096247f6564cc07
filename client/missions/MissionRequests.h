#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/MissionRecords.h"

// Requests for missions and achievements. Windows claim rewards through MissionProgressManager, so that a claim never
// overtakes the progress it depends on.

class WWWGetMission : public RequestOf<WWWGetMission, GetMissionReq, GetMissionAck> {
protected:
    bool HasRecords() override { return !GetAck()._listData.empty(); }  // an empty list would remove every mission
    void Ack() override;
};

class WWWResetDailyMission : public RequestOf<WWWResetDailyMission, ResetDailyMissionReq, ResetDailyMissionAck> {
protected:
    bool isIndicator() const override { return false; }  // sent in the background, so it must not block taps
    bool HasRecords() override { return !GetAck()._listData.empty(); }
    void Ack() override;
};

class WWWMissionProgress : public RequestOf<WWWMissionProgress, MissionProgressReq, MissionProgressAck> {
public:
    static constexpr auto Channel = WebConnector::mission;
    static constexpr bool DropsDoubleTaps = false;

protected:
    bool Correction() override;
    void Ack() override;
};

class WWWMissionReward : public RequestOf<WWWMissionReward, MissionRewardReq, MissionRewardAck> {
public:
    static void Claim(const std::vector<int>& missionListIds, UIButton* btn);
    static bool IsClaiming();  // also while the claim waits for a progress report

protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;
};

class WWWAchievementProgress
    : public RequestOf<WWWAchievementProgress, AchievementProgressReq, AchievementProgressAck> {
public:
    static constexpr auto Channel = WebConnector::achievement;
    static constexpr bool DropsDoubleTaps = false;

protected:
    bool Correction() override;
    void Ack() override;
};

class WWWAchievementReward : public RequestOf<WWWAchievementReward, AchievementRewardReq, AchievementRewardAck> {
public:
    static void Claim(const std::vector<int>& stepGroups, UIButton* btn);
    static bool IsClaiming();  // also while the claim waits for a progress report

protected:
    bool GetAckState(AckParam& ack) override;
    void Ack() override;
};

class WWWAchievementDayReward
    : public RequestOf<WWWAchievementDayReward, AchievementDayRewardReq, AchievementDayRewardAck> {};

class WWWUpdatePlayTimeAchievement
    : public RequestOf<WWWUpdatePlayTimeAchievement, UpdatePlayTimeAchievementReq, UpdatePlayTimeAchievementAck> {};

// Handles the refusal of a claim that the server's state doesn't allow. Tells the player and marks the response as a
// success, because any other result would lead back to the title. Returns false for other responses.
bool RefuseEndedClaim(AckParam& ack);
