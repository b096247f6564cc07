#pragma once

#include <fmt/format.h>

#include <map>
#include <string>
#include <vector>

#include "client/player/progress/MissionProgress.h"
#include "tables/missions/DesignAchievement.h"

// Records the mission progress that is counted while it exists: "24 +3", "89 = 1", with conditions "102 +2 (500, 0)".
struct RecordedProgress : MissionProgress {
    std::vector<std::string> lines;

    RecordedProgress() { Install(this); }
    ~RecordedProgress() override { Install(nullptr); }
    RecordedProgress(const RecordedProgress&) = delete;
    RecordedProgress& operator=(const RecordedProgress&) = delete;

    void AddMissionProgress(int type, int64_t amount, int condition1, int condition2) override {
        lines.push_back(fmt::format("{} +{}{}", type, amount, Conditions(condition1, condition2)));
    }
    void AddFixMissionProgress(int type, int64_t total, int condition1, int condition2) override {
        lines.push_back(fmt::format("{} = {}{}", type, total, Conditions(condition1, condition2)));
    }
    void AddMissionProgressSingle(int, int missionListId, int64_t amount, int condition1, int condition2,
                                  bool) override {
        lines.push_back(fmt::format("task {} +{}{}", missionListId, amount, Conditions(condition1, condition2)));
    }
    void AddAchievementProgressSingle(Row<DesignAchievementData> achievement, int64_t amount, int condition1,
                                      int condition2, bool) override {
        lines.push_back(
            fmt::format("achievement {} +{}{}", achievement->_id, amount, Conditions(condition1, condition2)));
    }
    void CheckUpUpgradeMissionList() override {}
    void SendSoon() override {}

    // What the player has already counted: tasks by id, achievements by step group.
    std::vector<int> missionIds;
    std::map<int, Progress> tasks, achievements;
    std::vector<DateTime> loginPassTimes;

    std::vector<int> MissionIds() const override { return missionIds; }
    std::optional<Progress> GetMissionProgress(int, int missionListId) const override {
        return Find(tasks, missionListId);
    }
    std::optional<Progress> GetAchievement(int stepGroup) const override { return Find(achievements, stepGroup); }
    std::vector<DateTime> LoginPassTimes() const override { return loginPassTimes; }
    DateTime MissionEnd(int) const override { return DateTime::UnixEpoch; }
    bool IsMissionCompleted(int) const override { return false; }
    std::optional<PlayerFacts::Pass> FindPass(int) const override { return std::nullopt; }

protected:
    static std::string Conditions(int condition1, int condition2) {
        return condition1 || condition2 ? fmt::format(" ({}, {})", condition1, condition2) : std::string();
    }
    static std::optional<Progress> Find(const std::map<int, Progress>& list, int id) {
        auto found = list.find(id);
        return found == list.end() ? std::nullopt : std::optional(found->second);
    }
};
