#include <gtest/gtest.h>
#include "AutoPlayer.h"
#include "base/time/Clock.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/program/Program.h"
#include "support/Paths.h"
#include "support/TestFolder.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"

namespace {

// Plays the whole game off screen with a new account on the real server.
class PlayingTest : public testing::Test {
protected:
    void StartAsNewPlayer() {
        Start();
        _program->Play(StepsScript::Read(SourcePath("tests/walks/parts/new-player.steps")));
        if (const int seed = GTEST_FLAG_GET(random_seed)) Steps(data.path).Play(fmt::format("seed {}", seed));
        chronicle.Begin();
    }

    void ComeBackAt(DateTime time) {
        Start();
        Clock::Hold(time);
        _program->Play(StepsScript::Parse("wait scene Main\nwait idle", "login"));
    }

    // Plays for an hour at first, then three times a day for up to half an hour.
    void PlayDays(int days, const std::function<bool()>& isDone) {
        const DateTime begin = Clock::UtcNow();
        AutoPlayer(chronicle).PlayUntil([&] { return chronicle.Minutes() >= 60; });
        chronicle.PrintDay();
        for (int sitting = 1; sitting < 3 * days && !isDone(); ++sitting) {
            constexpr int hours[] = {0, 10, 15};  // after the time of day at which the player began, in the evening
            ComeBackAt(begin.AddHours(sitting / 3 * 24 + hours[sitting % 3]));
            const double end = chronicle.Minutes() + 30;
            AutoPlayer player(chronicle);
            player.SpendGems();
            if (chronicle.FirstWin(25)) player.LookIntoNewWorlds();
            player.PlayUntil([&] { return chronicle.Minutes() >= end || isDone(); });
            if (sitting % 3 == 2) chronicle.PrintDay();
        }
    }

    bool IsFirstPurchaseAfter(std::string_view what, int stage) const {
        auto first = std::ranges::find(chronicle.purchases, what, &Chronicle::Note::what);
        return first != chronicle.purchases.end() && first->stagesCleared == stage;
    }

    void ExpectNoWallInTheFirstWorld() const {
        for (int stage = 1; stage <= 25; ++stage) {
            EXPECT_LE(chronicle.Tries(stage), 3) << "stage " << stage;
            EXPECT_LE(chronicle.Detours(stage), 5) << "stage " << stage;
        }
    }

    TestFolder data;
    Chronicle chronicle;

private:
    void Start() {
        _program.reset();
        _program.emplace(ProgramOptions{.isOffscreen = true, .dataFolder = data.path, .locale = "en"});
    }

    std::optional<Program> _program;
};

TEST_F(PlayingTest, TheFirstHourIsWellPaced) {
    StartAsNewPlayer();
    AutoPlayer(chronicle).PlayUntil([&] { return chronicle.Minutes() >= 60; });

    EXPECT_LE(chronicle.fights.at(0).begin, 1);
    for (int stage = 1; stage <= 9; ++stage) {
        SCOPED_TRACE(fmt::format("stage {}", stage));
        ASSERT_EQ(chronicle.Tries(stage), 1);
        EXPECT_GE(chronicle.FirstWin(stage)->seconds, 30);
        EXPECT_LE(chronicle.FirstWin(stage)->seconds, 120);
    }
    ExpectNoWallInTheFirstWorld();
    ASSERT_TRUE(chronicle.FirstWin(18));
    EXPECT_LE(chronicle.FirstWin(5)->end, 12);
    EXPECT_LE(chronicle.FirstWin(10)->end, 25);
    EXPECT_LE(chronicle.FirstWin(18)->end, 60);
    EXPECT_TRUE(!chronicle.FirstWin(201) || chronicle.FirstWin(201)->end > 55) << "the first world lasts the hour";

    auto& global = Global::Instance();
    EXPECT_GT(chronicle.FirstWin(3)->heroes, chronicle.FirstWin(1)->heroes);
    EXPECT_TRUE(IsFirstPurchaseAfter("tower", 2));
    EXPECT_TRUE(IsFirstPurchaseAfter("upgrade", 5));
    EXPECT_GE(global._User.GetTeamLevel()->_teamLevel, 9);
    EXPECT_LE(global._User.GetTeamLevel()->_teamLevel, 12);
    EXPECT_GE(global._inventory._char.Count(), 4);
    EXPECT_GE(global._towerManager._tower._level, 3);
    EXPECT_GE(global._upgrades.size(), 3u);

    constexpr int mostOpeningsAtOnce = 6;
    for (int stage = 0; stage <= 25; ++stage)
        EXPECT_LE(std::ranges::count(chronicle.openings, stage, &Chronicle::Note::stagesCleared), mostOpeningsAtOnce)
            << "after stage " << stage;
    EXPECT_EQ(chronicle.waitsForCandles, 0);
    for (auto& prompt : chronicle.prompts) EXPECT_GE(prompt.stagesCleared, 5) << prompt.what;
    for (auto& fight : chronicle.fights)
        EXPECT_TRUE(fight.windows.size() <= (fight.stageId > 1 && fight.stageId < 10 ? 3u : 4u) || fight.stageId == 25)
            << fmt::format("after stage {}: {}", fight.stageId, fmt::join(fight.windows, ", "));
    for (auto& [tutorial, count] : chronicle.tutorials) EXPECT_EQ(count, 1) << tutorial;
}

TEST_F(PlayingTest, DISABLED_TheLongGameHasNoWall) {
    constexpr int mostDays = 40, longestStay = 6;
    StartAsNewPlayer();
    auto& worlds = TableManager::Get<DesignWorld>()._data;
    std::set<int> unseen;
    for (auto world : worlds) unseen.insert(world->_id);
    auto isThrough = [&] {
        std::erase_if(unseen, [](int worldId) { return StageManager::Instance().IsClearCount(worldId) > 0; });
        return unseen.empty() && chronicle.FirstWin(AutoPlayer::lastStage);
    };
    PlayDays(mostDays, isThrough);

    ASSERT_TRUE(isThrough()) << fmt::format("worlds without a win: {}", fmt::join(unseen, " "));
    ExpectNoWallInTheFirstWorld();
    double reached = 0;
    std::pair<double, int> longest;  // minutes that a stage took, and its id
    for (auto& fight : chronicle.fights) {
        if (!fight.isWon || !fight.isFirstVisit) continue;
        if (fight.stageId > 100 && fight.stageId % 100 == 1)
            fmt::print("world {}: day {}\n", fight.stageId / 100, Chronicle::DayOf(fight.end));
        if (fight.target > 0) {
            EXPECT_NEAR(fight.target, 35, 20) << "stage " << fight.stageId;  // varies by ten through luck alone
        }
        if (fight.stageId > AutoPlayer::lastStage) continue;
        longest = std::max(longest, {fight.end - std::exchange(reached, fight.end), fight.stageId});
    }
    fmt::print(
        "The last stage of world 3 fell on day {}. The longest stay was before stage {}: {:.0f} hours, {} tries.\n",
        Chronicle::DayOf(reached), longest.second, longest.first / 60, chronicle.Tries(longest.second));
    EXPECT_LE(Chronicle::DayOf(longest.first), longestStay);
}

// Prints the player's progress, possessions, income and expenses for each day.
TEST_F(PlayingTest, DISABLED_AMonthGoesBy) {
    StartAsNewPlayer();
    PlayDays(31, [] { return false; });
}

// For running one at a time. Each prints how the first ten stages go with one of the habits in Tactic.cpp.
class ChoicesTest : public PlayingTest, public testing::WithParamInterface<std::pair<std::string, Tactic>> {};

TEST_P(ChoicesTest, DISABLED_TheFirstTenStages) {
    StartAsNewPlayer();
    AutoPlayer(chronicle, GetParam().second).PlayUntil([&] {
        return chronicle.FirstWin(10) || chronicle.Minutes() >= 30;
    });
    for (auto& fight : chronicle.fights)
        if (fight.isFirstVisit)
            fmt::print("{}: {:.0f} s {}  ", fight.stageId, fight.seconds,
                       fight.isWon ? fmt::format("{:.0f} %", 100 * fight.towerLeft) : "LOST");
    fmt::print("minute {:.1f}\n", chronicle.fights.back().end);
}

INSTANTIATE_TEST_SUITE_P(, ChoicesTest, testing::ValuesIn(Tactic::Habits()),
                         [](auto& info) { return info.param.first; });

}  // namespace
