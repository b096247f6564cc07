#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "base/DateTime.h"
#include "tables/PlayerFacts.h"
#include "tables/reading/Row.h"

struct DesignAchievementData;

// The missions, achievements and passes, as the player's rules see them: where progress is counted, and a few questions
// on what was counted so far. The missions' room installs its own; without one nothing is counted.
class MissionProgress {
public:
    struct Progress {
        int64_t value = 0;
        DateTime time;
    };

    virtual ~MissionProgress() = default;

    // Adds to everything that counts this type of criteria under these conditions; 0 stands for no condition.
    virtual void AddMissionProgress(int criteriaType, int64_t amount, int condition1 = 0, int condition2 = 0);
    // Raises it to this total, and never lowers it.
    virtual void AddFixMissionProgress(int criteriaType, int64_t total, int condition1 = 0, int condition2 = 0);
    // The same for a single task of a mission, or a single achievement.
    virtual void AddMissionProgressSingle(int missionId, int missionListId, int64_t amount, int condition1,
                                          int condition2, bool isFix);
    virtual void AddAchievementProgressSingle(Row<DesignAchievementData> achievement, int64_t amount, int condition1,
                                              int condition2, bool isFix);
    // Counts the player's upgrades anew.
    virtual void CheckUpUpgradeMissionList() {}
    // What was counted goes to the server at the next chance and not with the next batch.
    virtual void Force() {}

    virtual std::vector<int> MissionIds() const { return {}; }  // that the player has
    virtual std::optional<Progress> GetMissionProgress(int missionId, int missionListId) const;
    virtual std::optional<Progress> GetAchievement(int stepGroup) const;
    // When the player last made progress in each pass that counts login days; DateTime::MinValue before the first.
    virtual std::vector<DateTime> LoginPassTimes() const { return {}; }

    // What the tables ask; see PlayerFacts.
    virtual DateTime MissionEnd(int) const { return DateTime::UnixEpoch; }
    virtual bool IsMissionCompleted(int) const { return false; }
    virtual std::optional<PlayerFacts::Pass> FindPass(int) const { return {}; }

    static void Install(MissionProgress* progress);  // none to end it
    static MissionProgress& Get();
};
