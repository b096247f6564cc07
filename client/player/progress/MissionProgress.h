#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/time/DateTime.h"
#include "tables/PlayerFacts.h"
#include "tables/reading/Row.h"

struct DesignAchievementData;

// The interface through which the player's rules count progress for missions, achievements and passes, and ask what was
// counted so far. MissionProgressManager implements it; a test can install its own.
class MissionProgress {
public:
    struct Progress {
        int64_t value = 0;
        DateTime time;
    };

    virtual ~MissionProgress() = default;

    // Adds the amount to every goal that counts this criteria type under these conditions. A condition of 0 means that
    // there is none.
    virtual void AddMissionProgress(int criteriaType, int64_t amount, int condition1 = 0, int condition2 = 0) = 0;
    // Raises the count to this total, and never lowers it.
    virtual void AddFixMissionProgress(int criteriaType, int64_t total, int condition1 = 0, int condition2 = 0) = 0;
    // Do the same for a single task of a mission, or for a single achievement.
    virtual void AddMissionProgressSingle(int missionId, int missionListId, int64_t amount, int condition1,
                                          int condition2, bool isFix) = 0;
    virtual void AddAchievementProgressSingle(Row<DesignAchievementData> achievement, int64_t amount, int condition1,
                                              int condition2, bool isFix) = 0;
    // Recounts the player's upgrades.
    virtual void CheckUpUpgradeMissionList() = 0;
    // Sends the progress to the server at the next opportunity instead of with the next batch.
    virtual void SendSoon() = 0;

    virtual std::vector<int> MissionIds() const = 0;  // the player's missions
    virtual std::optional<Progress> GetMissionProgress(int missionId, int missionListId) const = 0;
    virtual std::optional<Progress> GetAchievement(int stepGroup) const = 0;
    // When the player last made progress in each pass that counts login days; DateTime::MinValue before the first.
    virtual std::vector<DateTime> LoginPassTimes() const = 0;

    // Used by the tables; see PlayerFacts.
    virtual DateTime MissionEnd(int missionId) const = 0;
    virtual bool IsMissionCompleted(int missionId) const = 0;
    virtual std::optional<PlayerFacts::Pass> FindPass(int specialMissionId) const = 0;

    static void Install(MissionProgress* progress);  // null restores MissionProgressManager
    static MissionProgress& Get();
};
