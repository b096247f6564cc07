#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/battle/windows/PopupBattleEnd.h"
#include "client/battle/windows/PopupGamePause.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/PopupWait.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/entry/PopupStageItemUse.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "support/Finger.h"
#include "support/client/BattleFixture.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using enum DesignStageData::VictoryType;
using Result = BattleData::Result;

constexpr int maren = 101, gobbler = 202, speedItem = 51, autoItem = 52;

class VictoryTest : public BattleFixture {
protected:
    VictoryTest() {
        Edit<DesignCharacter>(gobbler)._moveSpeed = 0;
        SetParty({maren});
    }

    static void SetRule(DesignStageData::VictoryType type, int seconds = 5) {
        auto& stage = Edit<DesignStage>(1);
        stage._victoryType = type;
        stage._victoryTypeValue = stage.HasTarget() ? std::vector<int>{gobbler, seconds} : std::vector{seconds};
    }
    BattleObjectHero& TargetComes() {
        auto& target = Place(false, gobbler);
        EXPECT_FALSE(fight->_isPlay);
        EXPECT_TRUE(RunUntil([&] { return fight->_isPlay; }, 5));
        return target;
    }
    static void Kill(BattleObjectBase& unit) { unit.Damage(unit._hp, {}, {}, false); }
    static bool IsReported() { return PopupManager::Instance().IsOpenPopup<PopupBattleEnd>(); }
    bool IsShown(const std::string& path) { return fight->Object().Child(path).IsActive(); }
};

TEST_F(VictoryTest, EachKindOfStageIsWonAndLostByItsRule) {
    enum Event { OwnTower, EnemyTower, Target, TimeOut };
    const struct {
        DesignStageData::VictoryType type;
        Event event;
        Result result;
    } cases[] = {
        {Normal, EnemyTower, Result::Win},
        {Normal, OwnTower, Result::Lose},
        {TimeDefence, TimeOut, Result::Win},
        {TimeDefence, EnemyTower, Result::Win},
        {TimeDefence, OwnTower, Result::Lose},
        {TimeAttack, EnemyTower, Result::Win},
        {TimeAttack, TimeOut, Result::Lose},
        {TimeAttack, OwnTower, Result::Lose},
        {TargetKill, Target, Result::Win},
        {TargetKill, OwnTower, Result::Lose},
        {Boss, Target, Result::Win},
        {Boss, OwnTower, Result::Lose},
        {Boss_TimeDefence, Target, Result::Win},
        {Boss_TimeDefence, TimeOut, Result::Win},
        {Boss_TimeDefence, OwnTower, Result::Lose},
        {Boss_TimeAttack, Target, Result::Win},
        {Boss_TimeAttack, TimeOut, Result::Lose},
        {Boss_TimeAttack, OwnTower, Result::Lose},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(fmt::format("type {}, event {}", int(each.type), int(each.event)));
        SetRule(each.type);
        BeginEmpty();
        auto* target = fight->_designStage->HasTarget() ? &TargetComes() : nullptr;
        if (each.event == OwnTower) Kill(*fight->_userTower);
        if (each.event == EnemyTower) Kill(*fight->_enemyTower);
        if (each.event == Target) Kill(*target);

        EXPECT_TRUE(RunUntil(IsReported, 10));
        EXPECT_EQ(fight->_result, each.result);
        EXPECT_EQ(fight->Object().Find("TimeBanner") != nullptr, each.event == TimeOut);
        EXPECT_FALSE(PopupManager::Instance().IsOpenPopup<PopupLock>());
        EXPECT_EQ(Time::Scale(), 1);
        if (each.type == TimeAttack && each.event == TimeOut) Play("expect TimeBanner/Over\npicture TimeOver");
    }
}

TEST_F(VictoryTest, OnlyTheFirstDecisiveEventCounts) {
    BeginEmpty();
    Kill(*fight->_enemyTower);
    EXPECT_EQ(Time::Scale(), 0.3f);
    Kill(*fight->_userTower);
    battle->GameGiveUp();
    battle->ShowGamePause();
    battle->GameResume();
    EXPECT_FALSE(fight->_isPlay);
    EXPECT_FALSE(IsReported());
    EXPECT_FALSE(PopupManager::Instance().IsOpenPopup<PopupGamePause>());
    EXPECT_TRUE(RunUntil(IsReported, 10));
    EXPECT_EQ(fight->_result, Result::Win);
}

TEST_F(VictoryTest, TheEndOfTheFightClosesThePauseWindowAndItsQuestion) {
    BeginEmpty();
    battle->ShowGamePause();
    Play("tap Restart\nwait Msg_MsgBox_Two");
    Kill(*fight->_enemyTower);
    EXPECT_TRUE(RunUntil(IsReported, 10));
    EXPECT_FALSE(PopupManager::Instance().IsOpenPopup<PopupGamePause>());
    EXPECT_FALSE(MsgBox::Instance().IsMsgBoxOpen());
}

TEST_F(VictoryTest, TheViewMovesToTheFallenTowerEvenDuringADrag) {
    auto lookAtFallen = [this](float way) {
        BeginEmpty();
        Finger finger;
        finger.Press({});
        for (int frame = 0; frame < 60; ++frame) {
            if (frame == 20) Kill(*fight->_enemyTower);
            finger.Move({way * frame, 0});
            Frame();
        }
        finger.Release();
        Frame();
        return fight->GetScrollView()->Object().Position().x;
    };
    EXPECT_NEAR(lookAtFallen(4), lookAtFallen(0), 1);
}

TEST_F(VictoryTest, KillingAnEarlierTargetAlsoWinsEvenIfItVanishesAtOnce) {
    SetRule(TargetKill);
    BeginEmpty();
    auto& first = TargetComes();
    TargetComes();
    Kill(first);
    Frame(6);
    first.Object().Destroy();
    EXPECT_TRUE(RunUntil(IsReported, 10));
    EXPECT_EQ(fight->_result, Result::Win);
}

TEST_F(VictoryTest, OnceRaisedAGaugeAlertStaysOn) {
    SetRule(TimeDefence, 61);
    BeginEmpty();
    Seconds(0.5f);
    EXPECT_EQ(fight->Object().Child("Menu/TimeGauge/Num_Time").Need<UILabel>().Text(), "01:00");
    EXPECT_FALSE(IsShown("Menu/TimeGauge/Graph/Foreground_CountDown"));
    Seconds(0.6f);
    EXPECT_TRUE(IsShown("Menu/TimeGauge/Graph/Foreground_CountDown"));

    SetRule(Boss);
    BeginEmpty();
    EXPECT_FALSE(IsShown("Menu/EnemyGauge"));
    auto& boss = TargetComes();
    boss._hpMax = 1000;
    for (auto [health, isAlert] : {std::pair{301, false}, {300, true}, {900, true}}) {
        boss._hp = health;
        Frame();
        EXPECT_EQ(IsShown("Menu/EnemyGauge/Graph/Foreground_EnemyHP"), isAlert) << health;
    }
}

TEST_F(VictoryTest, TheFightStartsOnceNoticePauseAndTutorialAreAllGone) {
    Global::Instance()._gameData.RemoveClientSave(ClientSave::Tutorial + int(Tutorial::First_Battle));
    Build(0, {speedItem});
    battle->ShowStartBattle();
    auto& early = Place(true, maren);
    auto isStill = [&] { return !fight->_isPlay && early.X() == 312 && Time::Scale() == 1; };

    battle->ShowGamePause();
    Play("tap Resume/Close\nrun 5");
    EXPECT_TRUE(isStill()) << "the notice still runs";

    battle->ShowGamePause();
    Seconds(3);
    EXPECT_TRUE(isStill()) << "the notice has gone, the pause has not";
    ASSERT_TRUE(Tutorial::CloseTutorial());
    Frame(5);
    EXPECT_TRUE(isStill()) << "the tutorial has gone, the pause has not";

    Play("tap Resume/Close\nrun 5");
    EXPECT_GT(early.X(), 312);
    EXPECT_EQ(Time::Scale(), 1.5f);
}

TEST_F(VictoryTest, TheFightResumesAfterTheLastWindowCloses) {
    Begin(1);
    auto& popups = PopupManager::Instance();
    popups.Show<PopupStageItemUse>();
    Seconds(1);
    EXPECT_FALSE(fight->_isPlay);

    popups.Show<PopupWait>();
    popups.Close<PopupStageItemUse>();
    GiveItem(speedItem, 3);  // bought in that window
    Seconds(2);
    EXPECT_FALSE(fight->_isPlay);
    popups.Close<PopupWait>();
    Seconds(1);
    EXPECT_TRUE(fight->_isPlay);
    const auto path = fmt::format("Menu/AI_SpeedIcon_Position/Grid/{}/Value_ItemCount", speedItem);
    EXPECT_EQ(fight->Object().Child(path).Need<UILabel>().Text(), "3");
}

TEST_F(VictoryTest, TheViewReturnsToThePlayersTowerIfTheTargetTakesLong) {
    SetRule(Boss);
    Edit<DesignStage>(1)._enemyPattern.clear();
    BeginEmpty();
    auto isHome = [&] { return fight->GetViewCenterPosX() < 720; };
    Seconds(1.5f);
    EXPECT_FALSE(isHome());
    Seconds(2);
    EXPECT_TRUE(isHome());
}

TEST_F(VictoryTest, ABossHasItsOwnHealthBarWhenTheGaugeShowsTheTime) {
    for (auto type : {Boss, Boss_TimeAttack}) {
        SetRule(type, 90);
        Begin(1);
        EXPECT_EQ(TargetComes().Object().Child("UI/HP").IsActive(), type == Boss_TimeAttack);
    }
}

TEST_F(VictoryTest, AutoAdvanceNeedsTheAutoPlayItem) {
    for (const bool hasItem : {false, true}) {
        if (hasItem) GiveItem(autoItem, 1);
        Enter("Battle");
        BattleInfo::Instance().SetStage(1);
        BattleInfo::Instance()._isAutoAdvance = true;
        battle = Root().Add<Battle>();
        battle->InitBattle();
        EXPECT_EQ(PopupManager::Instance().IsOpenPopup<PopupStageRepeat>(), hasItem);
        EXPECT_EQ(BattleInfo::Instance()._isAutoAdvance, hasItem);
    }
}

TEST_F(VictoryTest, TheFallOfThePlayersTowerIsNotCelebrated) {
    for (bool isOwn : {true, false}) {
        BeginEmpty();
        Kill(isOwn ? *fight->_userTower : *fight->_enemyTower);
        Play(isOwn ? "wait Effect/**/LightsOut\nexpect no Triumph\nrun 60\npicture Own-tower-falls"
                   : "wait Effect/**/Triumph\nexpect no LightsOut");
    }
}

TEST_F(VictoryTest, GivingUpDuringTheStartNoticeEndsTheFightForGood) {
    Build(1);
    battle->ShowStartBattle();
    battle->GameGiveUp();
    Seconds(3);
    EXPECT_FALSE(fight->_isPlay);
    EXPECT_EQ(fight->_result, Result::Lose);
    EXPECT_EQ(fight->GetScreenEffectRoot().ChildCount(), 0u);
}

// A template from a server can show the developers' button to any player.
TEST_F(VictoryTest, AFightThatFailedToStartCannotBeWon) {
    Edit<DesignStage>(1)._enemyTower = 999;
    EXPECT_ANY_THROW(Build(1));
    battle->Object().FindDeep("End")->Need<UIButton>().OnClick();
    EXPECT_EQ(std::exchange(log.problems, {}).size(), 1u);
}

TEST_F(VictoryTest, ASlowReportShowsAWaitSignAndCannotBeClosed) {
    NotingScene::asksToQuit = false;
    BeginEmpty();
    battle->GameGiveUp();
    Play("run 170\nexpect no BattleEnd/Wait\nrun 20\nback\nrun 20\nexpect BattleEnd/Wait\npicture BattleEnd");
    EXPECT_TRUE(IsReported());
}

TEST_F(VictoryTest, ASwitchIsPaidForOnceAndThenToggledFreely) {
    auto count = [&] { return Root().FindDeep("51")->Child("Value_ItemCount").Need<UILabel>().Text(); };
    GiveItem(speedItem, 10'000);
    BeginEmpty();
    EXPECT_EQ(count(), "9999+");
    for (float scale : {1.5f, 1.0f, 1.5f}) {
        Play("tap Grid/51");
        EXPECT_EQ(Time::Scale(), scale);
        EXPECT_EQ(count(), "9999");
    }
    EXPECT_EQ(BattleInfo::Instance()._useItem, std::vector{speedItem});
    EXPECT_TRUE(BattleInfo::Instance()._useRetryItem.empty());
}

TEST_F(VictoryTest, ASwitchUnlockedByAnAdvertisementCostsNoItem) {
    BeginEmpty();
    battle->UsingInGameAdsItem(speedItem);
    EXPECT_EQ(Time::Scale(), 1.5f);
    Play("tap Grid/51");
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_TRUE(BattleInfo::Instance()._useItem.empty());
}

TEST_F(VictoryTest, AutoAdvanceIsOfferedOnceUnlockedExceptInTheLastStage) {
    const int opener = TableManager::GameConfig("openMenu_autoAdvance", 0);
    auto isOffered = [&](int stageId) { return Build(stageId), IsShown("Menu/AI_SpeedIcon_Position/AutoNextStage"); };
    EXPECT_FALSE(isOffered(opener - 1));
    EXPECT_TRUE(isOffered(opener));
    ::Stage cleared;
    cleared._worldId = 1, cleared._stage = opener;
    StageManager::Instance().SetStage(cleared);
    EXPECT_TRUE(isOffered(1));
    EXPECT_FALSE(isOffered(TableManager::Get<DesignStage>().GetLastStage(1)));
}

}  // namespace
