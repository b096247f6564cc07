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

// Where everything countable is reported, for missions, achievements and passes alike:
//
//     MissionProgressManager::Instance().AddMissionProgress(DesignCriteriaData::Battle_Win, 1);
//
// The player's records change at once. The server hears of it in batches: once a minute from the main scene, without
// waiting when a target was reached, and with the result of each battle. Until it has answered, the device keeps what
// was counted.
class MissionProgressManager final : public MissionProgress {
public:
    static constexpr double delaySecond = 60;

    static MissionProgressManager& Instance();

    // An amount that has just happened, and a present total, which never lowers what was counted. 0 is no condition.
    void AddMissionProgress(int criteriaType, int64_t addValue, int condition1 = 0, int condition2 = 0) override;
    void AddFixMissionProgress(int criteriaType, int64_t curValue, int condition1 = 0, int condition2 = 0) override;
    void AddMissionProgressSingle(int missionGroupId, int missionListId, int64_t addValue, int condition1,
                                  int condition2, bool isFix) override;
    void AddAchievementProgressSingle(Row<DesignAchievementData> designAchievement, int64_t addValue, int condition1,
                                      int condition2, bool isFix) override;

    void CheckHoldings();  // all of the following, for goals that have just come

    // Totals that are read off what the player has. A type that is not of the function's kind does nothing.
    void UpdateMissionFixProgressList(const std::vector<int>& criteriaTypeList, bool isQuickUpdate);
    void UpdateMissionFixProgress(int criteriaType, bool isForce);  // the team level
    void CheckCharacterMission();                                   // the characters that he owns
    void CheckCharacterMission(int type);
    void CheckUpUpgradeMissionList() override;  // his upgrades
    void CheckUpUpgradeMissionList(int type);
    void CheckUpUpgradeActiveMissionList(int type);
    void CheckClearStageMissionList();  // cleared stages and complete relics
    void CheckTowerMission();           // the tower's level, and the skills that it has unlocked
    // Characters that were just received: for every goal that asks for such, and by one of attribute, nation and fame.
    void CountReceivedCharacters(const std::vector<Shared<Character>>& characters);
    void CheckCharacterMissionList(int type, const std::vector<Shared<Character>>& chars);

    // The goals of that type that are being worked on.
    std::vector<CriteriaData> GetCriteriaDataList(int criteriaType) const;
    static bool CheckOpenClearStage(const DesignAchievementData& designAchievement);  // it is shown to the player

    // Batches
    void UpdateProgress();  // the main scene's tick
    void Force() override { _isForce = true; }
    void ReqNow();                       // for who cannot wait for the main scene
    bool IsRemainProgressQueue() const;  // something waits to be sent
    bool IsNextForceReq() const;         // and the server is to be told at once
    void Req();
    void Clear();
    void LogOut();
    void Save();  // on the device, when something has changed

    void MarkSent(const MissionProgressReq& report);  // it leaves its queue
    void MarkSent(const AchievementProgressReq& report);
    // A report was answered. Each task whose target was reached with it is announced.
    void Confirm(const MissionProgressReq& report, const std::vector<MissionProgressData>& booked);
    void Confirm(const AchievementProgressReq& report, const std::vector<AchievementData>& booked);

    // Claims the rewards of tasks, or of step groups, behind the progress that still waits. With none, sends the
    // progress alone.
    void ReqMissionList(const std::vector<int>& rewardSyncList = {}, UIButton* btn = nullptr);
    void ReqAchievement(const std::vector<int>& rewardSyncList = {}, UIButton* btn = nullptr);

    // The server's records take the place of the player's, with what is unsent on top; see UnsentProgress.
    void MergeListed(const std::vector<MissionProgressData>& tasks, const std::vector<AchievementData>& achievements);
    void MergeRewarded(const MissionProgressData& task);
    void MergeRewarded(const AchievementData& achievement);
    // Before anything is counted or sent: what another account has counted is never sent as this one's.
    void LoadForUser();

    // For the player's rules and the tables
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
    void AnnounceTargets(const std::vector<MissionProgressData>& booked) const;  // that the server has not had before
    template <class Request, class Claim, class Record>
    static void Report(const UnsentProgress<Record>& progress, const std::vector<int>& claims, UIButton* btn);

    bool _isForce = false;
    std::optional<double> _nextReqTime;  // real time; none before the first tick
    int64_t _userId = 0;                 // whose progress waits
    bool _isChanged = false;             // since it was saved
    UnsentProgress<MissionProgressData> _missionProgressReq;
    UnsentProgress<AchievementData> _achievementProgressReq;
};
