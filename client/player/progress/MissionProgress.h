#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/time/DateTime.h"
#include "tables/PlayerFacts.h"
#include "tables/reading/Row.h"

struct DesignAchievementData;

// The missions, achievements and passes, as the player's rules see them: where progress is counted, and a few questions
// on what was counted so far. It is MissionProgressManager, unless a test has put a listener in its place.
class MissionProgress {
public:
    struct Progress {
        int64_t value = 0;
        DateTime time;
    };

    virtual ~MissionProgress() = default;

    // Adds to everything that counts this type of criteria under these conditions; 0 stands for no condition.
    virtual void AddMissionProgress(int criteriaType, int64_t amount, int condition1 = 0, int condition2 = 0) = 0;
    // Raises what was counted to this total, and never lowers it.
    virtual void AddFixMissionProgress(int criteriaType, int64_t total, int condition1 = 0, int condition2 = 0) = 0;
    // The same for a single task of a mission, or a single achievement.
    virtual void AddMissionProgressSingle(int missionId, int missionListId, int64_t amount, int condition1,
                                          int condition2, bool isFix) = 0;
    virtual void AddAchievementProgressSingle(Row<DesignAchievementData> achievement, int64_t amount, int condition1,
                                              int condition2, bool isFix) = 0;
    // Counts the player's upgrades anew.
    virtual void CheckUpUpgradeMissionList() = 0;
    // What was counted goes to the server at the next chance and not with the next batch.
    virtual void Force() = 0;

    virtual std::vector<int> MissionIds() const = 0;  // that the player has
    virtual std::optional<Progress> GetMissionProgress(int missionId, int missionListId) const = 0;
    virtual std::optional<Progress> GetAchievement(int stepGroup) const = 0;
    // When the player last made progress in each pass that counts login days; DateTime::MinValue before the first.
    virtual std::vector<DateTime> LoginPassTimes() const = 0;

    // What the tables ask; see PlayerFacts.
    virtual DateTime MissionEnd(int missionId) const = 0;
    virtual bool IsMissionCompleted(int missionId) const = 0;
    virtual std::optional<PlayerFacts::Pass> FindPass(int specialMissionId) const = 0;

    static void Install(MissionProgress* progress);  // none: the manager again
    static MissionProgress& Get();
};
