#pragma once

#include <fmt/ranges.h>

#include <map>
#include <string>
#include <vector>

#include "base/Clock.h"
#include "base/GameClock.h"
#include "client/player/Global.h"
#include "client/player/MissionProgress.h"
#include "client/player/PartyManager.h"
#include "client/player/PlayerHooks.h"
#include "client/player/StageManager.h"
#include "engine/Preferences.h"
#include "support/TablesFixture.h"
#include "tables/DesignAchievement.h"

// The progress that is counted while this stands: "24 +3", "89 = 1", with conditions "102 +2 (500, 0)".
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

    // What the player has counted before: by the ids of tasks and by the step groups of achievements.
    std::vector<int> missionIds;
    std::map<int, Progress> tasks, achievements;
    std::vector<DateTime> loginPassTimes;

    std::vector<int> MissionIds() const override { return missionIds; }
    std::optional<Progress> GetMissionProgress(int, int missionListId) const override {
        return Find(tasks, missionListId);
    }
    std::optional<Progress> GetAchievement(int stepGroup) const override { return Find(achievements, stepGroup); }
    std::vector<DateTime> LoginPassTimes() const override { return loginPassTimes; }

protected:
    static std::string Conditions(int condition1, int condition2) {
        return condition1 || condition2 ? fmt::format(" ({}, {})", condition1, condition2) : std::string();
    }
    static std::optional<Progress> Find(const std::map<int, Progress>& list, int id) {
        auto found = list.find(id);
        return found == list.end() ? std::nullopt : std::optional(found->second);
    }
};

// A player who owns nothing yet, at a time that stands still, with tables that the test writes.
class PlayerFixture : public TablesFixture {
protected:
    PlayerFixture() { SetNow(DateTime(2024, 5, 10, 12)); }
    ~PlayerFixture() override {
        player = {};
        hooks = {};
        PartyManager::Instance() = {};
        StageManager::Instance() = {};
        Preferences::Stop();
        Clock::Release();
    }

    // On the game clock.
    static void SetNow(DateTime now) { Clock::Hold(now.AddHours(-9)); }

    template <class T = Item>
    static Shared<T> Owned(int designId, int64_t count, int64_t prevCount = 0) {
        auto object = MakeShared<T>();
        object->_designId = designId;
        object->_count = count;
        object->_prevCount = prevCount;
        return object;
    }

    // A character's index is its own id times ten.
    Shared<Character> AddCharacter(int designId) {
        auto character = Owned<Character>(designId, 1);
        character->_idx = designId * 10;
        player._inventory._char.Add(character->_idx, character);
        return character;
    }

    Global& player = Global::Instance();
    PlayerHooks& hooks = PlayerHooks::Get();
    RecordedProgress progress;
};
