#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "protocol/missions/AchievementData.h"
#include "protocol/missions/MissionData.h"
#include "protocol/missions/MissionProgressData.h"

// The player's missions, tasks and achievements: the server's latest records, plus what was counted since.
class MissionListManager {
public:
    static constexpr int MSG_MISSION_END = 46017;
    static constexpr int allTabs = -1;  // means all achievement categories

    using Tasks = OrderedMap<int, Shared<MissionProgressData>>;  // by task id

    static MissionListManager& Instance();
    void Clear() { *this = {}; }

    // SetMissionList, SetMissionProgress and SetAchievement ignore records without a table row. A task or achievement
    // that already exists is updated in place.
    void SetMissionList(const std::vector<MissionData>& missionDataList, bool isClear);
    void SetMission(const MissionData& missionData);
    Shared<MissionProgressData> SetMissionProgress(const MissionProgressData& missionProgressData);
    Shared<AchievementData> SetAchievement(const AchievementData& achievementProgress);
    Shared<AchievementData> MakeEmptyAchievement(int stepGroup);
    // Adds addVal to the task's count or, if isFix, raises the count to addVal. Never exceeds the task's cap.
    Shared<MissionProgressData> UpdateMissionProgress(int missionId, int missionListId, int64_t addVal, bool isFix);

    // Missions
    const std::vector<MissionData>& GetMissionList() const { return _missionDataList; }
    const MissionData* GetMission(int missionId) const;
    const Tasks* GetMissionProgressList(int missionId) const;
    Shared<MissionProgressData> GetMissionProgress(int missionId, int missionListId) const;
    int64_t GetMissionProgressValue(const DesignMissionListData& row) const;      // a linked task uses its root's value
    MissionProgressData GetMissionState(const DesignMissionListData& row) const;  // also for a task without a record
    std::vector<Row<DesignMissionListData>> GetMissionListFromCriteria(int criteriaType) const;  // the player's tasks
    int GetMissionCount(int criteriaType, int condition1) const;

    bool IsMissionOpenTime(int missionListId) const;  // whether the task's mission is open now
    bool IsMissionOpenTime(const std::vector<int>& missionListIds) const;
    bool IsMissionRewardOpen(const DesignMissionListData& row) const;
    bool CheckMissionCompleted(int missionId) const;  // whether all of the mission's rewards have been claimed
    bool HasUnfinishedMission(int buttonType) const;  // whether this menu button leads to an open, unfinished mission

    // Whether there is a reward to claim in the missions of this event group behind a menu button (0: events, 1:
    // special events).
    bool CheckMissionRewardOpen(int buttonType, int eventGroup) const;
    bool CheckMissionRewardOpen(int missionId) const;   // the same for one mission
    bool CheckMissionPersonalNew(int missionId) const;  // the same for a special mission; 0 means any of them

    // Achievements. `category` is a DesignAchievementData::CategoryType.
    Shared<AchievementData> GetAchievement(int stepGroup) const;
    Shared<AchievementData> GetAchievementWithStepGroup(int stepGroup, bool isAutoMake);
    std::vector<Row<DesignAchievementData>> GetAchievementFromCriteria(int criteriaType) const;  // current steps only
    int GetAchievementCount(int criteriaType, int condition1) const;

    std::vector<Shared<AchievementData>> GetAchievementRewardOpenList(int category) const;
    bool CheckAchievementRewardOpen() const;
    bool CheckAchievementRewardOpen(int category) const;  // whether a visible achievement has a reward to claim
    bool IsNewAchievementReward(int category) const;      // the same, but takes allTabs and ignores New7Day

    // Whether a mission without a per-player schedule should have started by now. The server's next list brings it.
    bool IsMissionDue() const;
    // Whether a mission or an achievement is due to restart for a new day or week.
    bool CheckDailyMissionList() const;
    bool CheckDailyAchievementList() const;
    // Restarts the achievements of an earlier day. The server's list lacks those whose progress was never reported.
    void RenewAchievements();

    // The New7Day achievements of a new player's first days.
    DateTime Get7DMissionStartTime() const;
    DateTime Get7DMissionEndTime() const;
    bool IsNew7dMissionReward() const;
    void SetDayCompleteMissionList(bool isCompleteReward) { _isCompleteReward = isCompleteReward; }
    bool Is7dMissionComplete() const { return _isCompleteReward; }

    // Tells the server what is due to start on a per-player schedule. Returns whether a request was sent. A parameter
    // of 0 means no filter, except that whatever starts when the player enters a world needs that world as
    // conditionValue.
    bool ReqMissionNew(int conditionType = 0, int conditionValue = 0) const;
    // Does the same for what starts when the player enters this world. The main scene then announces what has started.
    void RegisterWorldEntry(int worldId) const;

private:
    Shared<MissionProgressData> FindTask(int missionId, int missionListId) const;

    std::vector<MissionData> _missionDataList;
    OrderedMap<int, Tasks> _missionProgressList;                        // by mission
    OrderedMap<int, Shared<AchievementData>> _achievementProgressList;  // by step group
    bool _isCompleteReward = false;
    mutable std::optional<DateTime> _7dMissionEndDate;
};
