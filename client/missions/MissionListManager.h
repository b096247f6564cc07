#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "protocol/missions/AchievementData.h"
#include "protocol/missions/MissionData.h"
#include "protocol/missions/MissionProgressData.h"

// The player's missions, their tasks and his achievements, as the server last sent them and as they were counted since.
class MissionListManager {
public:
    static constexpr int MSG_MISSION_END = 46017;
    static constexpr int allTabs = -1;  // in place of a category of achievements

    using Tasks = OrderedMap<int, Shared<MissionProgressData>>;  // by their ids

    static MissionListManager& Instance();
    void Clear() { *this = {}; }

    // What has no row is dropped. A task or an achievement that is held already is changed in place.
    void SetMissionList(const std::vector<MissionData>& missionDataList, bool isClear);
    void SetMission(const MissionData& missionData);
    Shared<MissionProgressData> SetMissionProgress(const MissionProgressData& missionProgressData);
    Shared<AchievementData> SetAchievement(const AchievementData& achievementProgress);
    Shared<AchievementData> MakeEmptyAchievement(int stepGroup);
    // Adds the value, or raises the task to it, within its cap.
    Shared<MissionProgressData> UpdateMissionProgress(int missionId, int missionListId, int64_t addVal, bool isFix);

    // Missions
    const std::vector<MissionData>& GetMissionList() const { return _missionDataList; }
    const MissionData* GetMission(int missionId) const;
    const Tasks* GetMissionProgressList(int missionId) const;
    Shared<MissionProgressData> GetMissionProgress(int missionId, int missionListId) const;
    int64_t GetMissionProgressValue(const DesignMissionListData& row) const;      // a linked task has its root's
    MissionProgressData GetMissionState(const DesignMissionListData& row) const;  // also of a task without a record
    std::vector<Row<DesignMissionListData>> GetMissionListFromCriteria(int criteriaType) const;  // of those held
    int GetMissionCount(int criteriaType, int condition1) const;

    bool IsMissionOpenTime(int missionListId) const;  // by the dates of its mission's row
    bool IsMissionOpenTime(const std::vector<int>& missionListIds) const;
    bool IsMissionRewardOpen(const DesignMissionListData& row) const;
    bool CheckMissionCompleted(int missionId) const;  // all of its rewards were taken
    bool HasUnfinishedMission(int buttonType) const;  // an open one, behind that button of the menu

    // Whether there is a reward to claim: behind a button of the menu (0 events, 1 special events), in one mission, and
    // in one or all (0) of the special category.
    bool CheckMissionRewardOpen(int buttonType, int eventGroup) const;
    bool CheckMissionRewardOpen(int missionId) const;
    bool CheckMissionPersonalNew(int missionId) const;

    // Achievements. A category is the number of a DesignAchievementData::CategoryType.
    Shared<AchievementData> GetAchievement(int stepGroup) const;
    Shared<AchievementData> GetAchievementWithStepGroup(int stepGroup, bool isAutoMake);
    std::vector<Row<DesignAchievementData>> GetAchievementFromCriteria(int criteriaType) const;  // the present steps
    int GetAchievementCount(int criteriaType, int condition1) const;

    std::vector<Shared<AchievementData>> GetAchievementRewardOpenList(int category) const;
    bool CheckAchievementRewardOpen() const;
    bool CheckAchievementRewardOpen(int category) const;  // among those that the player can see
    bool IsNewAchievementReward(int category) const;      // the same, also of allTabs

    // A mission without a time of its own should have started by now. The server's next list brings it.
    bool IsMissionDue() const;
    // Whether something should have started anew by now.
    bool CheckDailyMissionList() const;
    bool CheckDailyAchievementList() const;
    void RenewAchievements();  // those of an earlier day: the server lists none that he has never reported

    // The first days of a new player.
    DateTime Get7DMissionStartTime() const;
    DateTime Get7DMissionEndTime() const;
    bool IsNew7dMissionReward() const;
    void SetDayCompleteMissionList(bool isCompleteReward) { _isCompleteReward = isCompleteReward; }
    bool Is7dMissionComplete() const { return _isCompleteReward; }

    // Tells the server what should start on the player's own clock by now; true when it was sent. 0 is no filter.
    bool ReqMissionNew(int conditionType = 0, int conditionValue = 0) const;
    void RegisterWorldEntry(int worldId) const;  // the same for what waits for that world; the main scene announces it

private:
    Shared<MissionProgressData> FindTask(int missionId, int missionListId) const;

    std::vector<MissionData> _missionDataList;
    OrderedMap<int, Tasks> _missionProgressList;                        // by mission
    OrderedMap<int, Shared<AchievementData>> _achievementProgressList;  // by step group
    bool _isCompleteReward = false;
    mutable std::optional<DateTime> _7dMissionEndDate;
};
