#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/Shared.h"
#include "client/missions/UnsentProgress.h"
#include "client/player/progress/MissionProgress.h"
#include "tables/common/DesignCriteria.h"

class UIButton;
struct AchievementData;
struct AchievementProgressReq;
struct Character;
struct MissionProgressData;
struct MissionProgressReq;

// Counts everything that missions, achievements and passes ask for. Game code reports here:
//
//     MissionProgressManager::Instance().AddMissionProgress(DesignCriteriaData::Battle_Win, 1);
//
// The player's records change at once. The server is told in batches: when a battle's result is shown, and in the main
// scene once a minute, or at the next tick after a target was reached. Until the server has answered, the progress is
// also stored on the device.
class MissionProgressManager final : public MissionProgress {
public:
    static constexpr double delaySecond = 60;

    static MissionProgressManager& Instance();

    // AddMissionProgress adds an amount. AddFixMissionProgress raises the count to a total and never lowers it. A
    // condition of 0 means that there is none.
    void AddMissionProgress(int criteriaType, int64_t addValue, int condition1 = 0, int condition2 = 0) override;
    void AddFixMissionProgress(int criteriaType, int64_t curValue, int condition1 = 0, int condition2 = 0) override;
    void AddMissionProgressSingle(int missionGroupId, int missionListId, int64_t addValue, int condition1,
                                  int condition2, bool isFix) override;
    void AddAchievementProgressSingle(Row<DesignAchievementData> designAchievement, int64_t addValue, int condition1,
                                      int condition2, bool isFix) override;

    void CheckHoldings();  // recounts all the totals below, for goals that have just been added

    // The functions from here to CheckTowerMission count totals from what the player has. Those that take a criteria
    // type do nothing for types that they don't handle.
    void UpdateMissionFixProgressList(const std::vector<int>& criteriaTypeList, bool isQuickUpdate);
    void UpdateMissionFixProgress(int criteriaType, bool isForce);  // only handles the team level
    void CheckCharacterMission();                                   // counts owned characters
    void CheckCharacterMission(int type);
    void CheckUpUpgradeMissionList() override;  // counts upgrades
    void CheckUpUpgradeMissionList(int type);
    void CheckUpUpgradeActiveMissionList(int type);
    void CheckClearStageMissionList();  // counts cleared stages and complete relics
    void CheckTowerMission();           // counts the tower's level, and the skills that the tower has unlocked
    // CountReceivedCharacters counts characters that were just received for all goals. CheckCharacterMissionList only
    // counts them for goals of `type`, which must be the one for attribute, nation or fame.
    void CountReceivedCharacters(const std::vector<Shared<Character>>& characters);
    void CheckCharacterMissionList(int type, const std::vector<Shared<Character>>& chars);

    // Returns the player's current goals of this type.
    std::vector<CriteriaData> GetCriteriaDataList(int criteriaType) const;
    // Returns whether the player has cleared the stage from which the achievement is visible.
    static bool CheckOpenClearStage(const DesignAchievementData& designAchievement);

    // Batches
    void UpdateProgress();  // called by the main scene's tick
    void SendSoon() override { _isForce = true; }
    void ReqNow();                       // sends the progress now, for callers that can't wait for the main scene
    bool IsRemainProgressQueue() const;  // whether there is progress to send
    bool IsNextForceReq() const;         // whether some of the progress must be sent at once
    void Req();
    void Clear();
    void LogOut();
    void Save();  // stores the progress on the device if it has changed

    void MarkSent(const MissionProgressReq& report);  // call when the report leaves the request queue
    void MarkSent(const AchievementProgressReq& report);
    // Call when a report was answered. Announces each task that has reached its target with this report.
    void Confirm(const MissionProgressReq& report, const std::vector<MissionProgressData>& booked);
    void Confirm(const AchievementProgressReq& report, const std::vector<AchievementData>& booked);

    // Send the unsent progress, then claim the rewards of the given tasks or step groups, if any.
    void ReqMissionList(const std::vector<int>& rewardSyncList = {}, UIButton* btn = nullptr);
    void ReqAchievement(const std::vector<int>& rewardSyncList = {}, UIButton* btn = nullptr);

    // Replace the player's records with the server's and add the unsent progress on top; see UnsentProgress.
    void MergeListed(const std::vector<MissionProgressData>& tasks, const std::vector<AchievementData>& achievements);
    void MergeRewarded(const MissionProgressData& task);
    void MergeRewarded(const AchievementData& achievement);
    // Loads the unsent progress of the account that is logged in, unless it is already loaded. Must run before anything
    // is counted or sent, so that one account's progress is never sent for another.
    void LoadForUser();

    // Used by the player's rules and the tables
    std::vector<int> MissionIds() const override;
    std::optional<Progress> GetMissionProgress(int missionId, int missionListId) const override;
    std::optional<Progress> GetAchievement(int stepGroup) const override;
    std::vector<DateTime> LoginPassTimes() const override;
    DateTime MissionEnd(int missionId) const override;
    bool IsMissionCompleted(int missionId) const override;
    std::optional<PlayerFacts::Pass> FindPass(int specialMissionId) const override;

private:
    struct Saved;

    void Count(int criteriaType, int64_t value, int condition1, int condition2, bool isFix);
    void AnnounceAchievement(const DesignAchievementData& row);
    // Only announces targets that the server's previous record hadn't reached.
    void AnnounceTargets(const std::vector<MissionProgressData>& booked) const;
    template <class Request, class Claim, class Record>
    static void Report(const UnsentProgress<Record>& progress, const std::vector<int>& claims, UIButton* btn);

    bool _isForce = false;
    std::optional<double> _nextReqTime;  // in real time; empty before the first tick
    int64_t _userId = 0;                 // the account that the unsent progress belongs to
    bool _isChanged = false;             // whether anything has changed since the last save
    UnsentProgress<MissionProgressData> _missionProgressReq;
    UnsentProgress<AchievementData> _achievementProgressReq;
};
