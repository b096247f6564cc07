#include "client/battle/BattleRequests.h"
#include "client/battle/controls/BattleSummon.h"
#include "client/battle/windows/PopupBattleResult.h"
#include "client/frame/windows/PlayerViews.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "engine/widgets/UIWidget.h"
#include "support/RecordedProgress.h"
#include "support/client/BattleFixture.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr int maren = 101, candle = 31, speedItem = 51;

// Shows the result window for responses that the test makes up.
class ResultTest : public BattleFixture {
protected:
    ResultTest() {
        SetParty({maren});
        GiveItem(candle, 50);
        answer._battleResult = BattleStageReq::Win;
    }

    void ShowResult() {
        auto& request = WebConnector::Instance().Add<WWWBattleStage>();
        request.GetAck() = answer;
        PopupManager::Instance().Show<PopupBattleResult>()->InitPopup(request, *fight);
        request.Dispose();
    }
    void BeginRun() {
        Build(0);
        BattleInfo::Instance()._repeatCount = BattleInfo::Instance()._maxRepeatCount = 3;
        PopupManager::Instance().Show<PopupStageRepeat>()->InitPopup(*battle, *fight);
    }

    BattleStageAck answer;
};

TEST_F(ResultTest, ARunContinuesAfterAWinWithoutExperienceAndEndsAfterALoss) {
    BeginRun();
    ShowResult();
    EXPECT_TRUE(RunUntil([] { return BattleInfo::Instance()._repeatCount == 2; }, 4));
    RunUntil([] { return !SceneDirector::Instance().IsChangeScene(); });

    BeginRun();
    answer._battleResult = BattleStageReq::Lose;
    ShowResult();
    EXPECT_FALSE(PopupManager::Instance().IsOpenPopup<PopupStageRepeat>());
}

TEST_F(ResultTest, AHeroWonByAFirstClearIsShownAndTheRunContinues) {
    BeginRun();
    answer._firstRewardCharacters = {TableManager::Get<DesignCharacter>().GetData(106)->GetCharacter()};
    ShowResult();
    Play("wait Label_GetClearReward\nwait Close1btn\nwait no CharacterGatchaResult 2");
    EXPECT_TRUE(RunUntil([] { return BattleInfo::Instance()._repeatCount == 2; }, 4));
    RunUntil([] { return !SceneDirector::Instance().IsChangeScene(); });
}

TEST_F(ResultTest, HotTimeBonusesAreAddedAndMarkOnlyTheRandomRewards) {
    Build(0);
    answer._rewardList = {{candle, 3}};
    answer._getEventBuffRewardList = {{candle, 2}};
    answer._fixedRewardList = {{speedItem, 1}};
    answer._getExp = Edit<DesignStage>(1)._rewardTeamExp;
    answer._getEventBuffExp = 4;
    ShowResult();
    Play("run 70\nexpect Exp/HotTime\nexpect text PlusExpScore \"4\"\npicture BattleResult-hot-time");

    std::vector<bool> marks;
    for (auto* holder : Root().FindDeep("ItemRewardList")->Children())
        marks.push_back(holder->FindDeep("HotTime")->IsActive());
    EXPECT_EQ(marks, (std::vector{true, false}));
}

TEST_F(ResultTest, HeroesInTheCurtainCallFitOnTheScreenAndBarelyOverlap) {
    for (auto& party : {std::vector{108, 110, 105}, {105, 108, 102}, {101, 102, 104}, {106, 103}, {110}}) {
        SetParty(party);
        Build(0);
        ShowResult();
        Play("run 5");
        std::vector<Rect> boxes;
        for (auto* place : Root().FindDeep("WinFx")->Child("Cast").Children())
            if (auto* figure = place->FindDeep("Spine")) boxes.push_back(WidgetBounds(*figure, Root()));
        ASSERT_GE(boxes.size() + std::ranges::count(party, 110), party.size());  // Rufus is made of separate parts
        std::ranges::sort(boxes, {}, [](auto& box) { return box.min.x; });
        for (size_t i = 0; i < boxes.size(); ++i) {
            EXPECT_LE(boxes[i].max.x, 360) << party[0];
            EXPECT_GT(boxes[i].min.x, i == 0 ? -360 : boxes[i - 1].max.x - 80) << party[0];
        }
    }
}

TEST_F(ResultTest, TheResultOffersOnlyWhatThePlayerCanDo) {
    auto clear = [](int stage) {
        Stage record;
        record._worldId = 1, record._stage = stage, record._playCount = 1;
        StageManager::Instance().SetStage(record);
    };
    auto isOffered = [this](const char* way) {
        Play("run 2");
        return PopupManager::Instance().GetPopup<PopupBattleResult>()->Child(way).IsActive();
    };
    answer._battleResult = BattleStageReq::Lose;
    for (bool hasTower : {false, true}) {
        if (hasTower) clear(2);
        Build(0);
        ShowResult();
        EXPECT_EQ(isOffered("LoseFx/Note/Ways/Tower"), hasTower);
    }

    answer._battleResult = BattleStageReq::Win;
    for (int stage : {1, 25}) clear(stage);
    for (int runs : {1, 2}) {
        Edit<DesignWorld>(1)._clearLimit = DesignWorldData::ClearLimit::Account;
        Edit<DesignWorld>(1)._clearLimitCount = runs;
        Build(0);
        ShowResult();
        EXPECT_EQ(isOffered("Buttons/Next"), runs > 1);
    }

    Edit<DesignItem>(candle)._apChargeType = {};
    GiveItem(candle, 0);
    Build(0);
    ShowResult();
    EXPECT_FALSE(isOffered("Buttons/Retry"));
    GiveItem(candle, 50);
    PlayerViews::ShowAll();
    EXPECT_TRUE(isOffered("Buttons/Retry"));
}

// The conditions may have changed since the result opened, so the tap checks them again.
TEST_F(ResultTest, RetrySaysWhyItIsNotPossible) {
    Build(0)._isBattleEnd = true;
    ShowResult();
    Play("wait idle\nrun 60");
    Edit<DesignItem>(candle)._apChargeType = {};
    GiveItem(candle, 0);
    Play(R"(tap Buttons/Retry
            expect text Msg <text 56620>  # Too few candles ...
            tap Background/Yes
            wait popup ShopDetail
            wait idle
            back
            wait no ShopDetail
            expect BattleResult/Buttons/Retry)");

    GiveItem(candle, 50);
    Edit<DesignWorld>(1)._endDate = DateTime(2000, 1, 1);
    Play(R"(tap Buttons/Retry
            expect text Msg <text 46091>  # The world has closed.
            tap Background/Yes
            wait scene Main)");
    RunUntil([] { return !SceneDirector::Instance().IsChangeScene(); });
}

TEST_F(ResultTest, TapsMeantForTheBattleDoNotCloseTheResult) {
    Build(0);
    answer._battleResult = BattleStageReq::Lose;
    ShowResult();
    Play("wait idle");
    for (int tap = 0; tap < 4; ++tap) Play("run 15\ndrag 0 -562 0 -562 0.02");
    EXPECT_FALSE(SceneDirector::Instance().IsChangeScene());
    Play("run 30\ndrag 0 -562 0 -562 0.02");
    EXPECT_TRUE(SceneDirector::Instance().IsChangeScene());
    RunUntil([] { return !SceneDirector::Instance().IsChangeScene(); });
}

TEST_F(ResultTest, DetectedAbuseReturnsToTheTitle) {
    Build(0);
    answer._isAbusing = true;
    ShowResult();
    Play("tap Background/Yes\nwait scene Title");
}

TEST_F(ResultTest, AWinReportsProgressForItsRuleItemsAndSummons) {
    auto& stage = Edit<DesignStage>(1);
    stage._victoryType = DesignStageData::VictoryType::Boss_TimeAttack, stage._victoryTypeValue = {202, 90};
    stage._attribute = 4;
    auto& hero = Edit<DesignCharacter>(maren);
    hero._summonPrice = 75, hero._attribute = 1, hero._nation = 2, hero._fame = 5;
    Begin(0, {speedItem});
    fight->GetSummonList().at(0)->Summon(false);

    RecordedProgress progress;
    ShowResult();
    const std::vector<std::string> expected{
        "6 +1",          "7 +1 (51, 0)", "53 +1",         "100 +1 (1, 0)", "55 +1 (4, 0)",  "58 +1 (42, 0)",
        "59 +1 (42, 0)", "60 +1 (1, 0)", "101 +1 (1, 0)", "62 +1",         "65 +0",         "67 +1",
        "72 +0",         "68 +1 (1, 0)", "69 +1 (2, 0)",  "70 +1 (5, 0)",  "71 +1 (75, 0)", "96 +1 (101, 0)"};
    EXPECT_EQ(progress.lines, expected);
}

}  // namespace
