#include <fmt/ranges.h>

#include "base/time/GameClock.h"
#include "client/battle/BattleMissions.h"
#include "client/core/Option.h"
#include "client/events/RegistrationManager.h"
#include "client/events/RegistrationRequests.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/missions/InstallMissions.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/PlayTimeMission.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/missions/SpecialMissionRequests.h"
#include "client/player/Global.h"
#include "engine/objects/Time.h"
#include "protocol/requests/BattleRecords.h"
#include "support/client/ConnectionFixture.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/stages/DesignStage.h"

namespace {

using enum DesignCriteriaData::TYPE;

const std::vector<TableFile> rows = {
    {"language", "<t id='46017' english='Over'/>"},
    {"teamLevel", "<a teamLevel='1' teamExp='100'/><a teamLevel='2' teamExp='200'/>"},
    {"criteria", "<c id='62'/><c id='4' isInstanceApply='1'/>"},
    {"mission",
     R"(<m id="1" replay="1"/><m id="2" location="1"/><m id="3" conditionType="5" conditionValue="2" dayLimit="1"/>
                   <m id="4" conditionType="2" timeLimit="3"/>
                   <m id="5" stepGroup="1" step="1"/><m id="6" stepGroup="1" step="2"/>
                   <m id="7" conditionType="5" conditionValue="2"/>)"},
    {"missionList", R"(<t id="11" missionId="1" criteriaType="62" criteriaValue="10"/>
                       <t id="21" missionId="2" criteriaType="62" criteriaValue="20" linkedMissionList="21"/>
                       <t id="22" missionId="2" criteriaType="62" criteriaValue="15" linkedMissionList="21"/>
                       <t id="23" missionId="2" criteriaType="72" criteriaValue="5" repeat="1" repeatLimit="3"/>
                       <t id="24" missionId="2" criteriaType="54" criteriaCondition="7" criteriaValue="9"/>
                       <t id="25" missionId="2" criteriaType="4" criteriaValue="9"/>
                       <t id="26" missionId="2" criteriaType="12" criteriaCondition="3,1" criteriaValue="9"/>
                       <t id="27" missionId="2" criteriaType="17" criteriaValue="9"/>
                       <t id="51" missionId="5" criteriaType="62" criteriaValue="1"/>)"},
    {"achievement",
     R"(<a id="1" stepGroup="1" step="1" category="2" repetition="1" criteriaType="3" criteriaValue="100"/>
                       <a id="2" stepGroup="2" step="1" category="1" replay="1" criteriaType="67" criteriaValue="100"/>)"},
    {"specialMission", R"(<p id="1" criteriaType="63" criteriaValue="2,4" rewardItemType="1,1" rewardItemValue="1,1"
                             premiumRewardItemType="1,1" premiumRewardItemValue="1,1" group="1"/>
                          <p id="2" criteriaType="63" dayLimit="1" conditionType="5" conditionValue="2" group="2"/>
                          <p id="3" criteriaType="1" isHideBeforeComplete="1" group="1"/>)"},
    {"upgrade", "<u id='1' type='1'/><u id='2' type='1'/><u id='3' type='2'/><u id='4' type='3' needTeamLevel='2'/>"},
    {"instantShopCategory", ""},
    {"relicGroup", ""},
    {"relic", ""},
    {"world", ""}};

class MissionProgressTest : public ConnectionFixture {
protected:
    MissionProgressTest() {
        TableManager::ClearData();
        TableManager::SetSource([](auto) {
            auto tables = rows;
            for (auto& table : tables) table.xml = "<Root>" + table.xml + "</Root>";
            return tables;
        });
        TableManager::LoadData();
        InstallMissions();
        MissionProgress::Install(nullptr);
        Option::DeleteAll();
        QuickNotice::ForgetHeld();
        counter.Clear();
        Login(7);
        counter.UpdateProgress();
    }

    void Login(int userId) {
        Global::Instance().Init();
        Global::Instance()._User._id = userId;
        lists.SetMissionList({Mission(1), Mission(2)}, true);
    }
    static MissionData Mission(int id, DateTime start = Util::GetCurrentTime()) {
        MissionData mission(*TableManager::Get<DesignMission>().GetData(id), start);
        mission._endDate = MissionData::MinEndDate;
        return mission;
    }
    // Returns a task as the server has stored it, last changed at this hour of today.
    static MissionProgressData Stored(int taskId, int64_t value, int hour) {
        MissionProgressData task(*TableManager::Get<DesignMissionList>().GetData(taskId),
                                 Util::GetCurrentDayAtMidnight().AddHours(hour));
        task._curValue = value;
        return task;
    }
    int64_t Value(int taskId) const {
        auto task = lists.GetMissionProgress(taskId / 10, taskId);
        return task ? task->_curValue : -1;
    }

    // Returns what is sent during this many seconds in the main scene.
    std::string Tick(double seconds = 0.5) {
        for (const double end = Time::RealNow() + seconds; Time::RealNow() < end; Frame()) counter.UpdateProgress();
        return Calls();
    }
    std::string Reported() const {
        auto report = Last<MissionProgressReq>();
        return fmt::format("{} {}", report._missionIdList, report._missionCurValueList);
    }

    MissionListManager& lists = MissionListManager::Instance();
    MissionProgressManager& counter = MissionProgressManager::Instance();
    SpecialMissionManager& passes = SpecialMissionManager::Instance();
};

TEST_F(MissionProgressTest, ProgressIsSentOnceAMinuteOrAtOnceWhenItMatters) {
    counter.AddMissionProgress(Battle_Win, 2);
    counter.AddMissionProgress(Battle_Win, 3);
    EXPECT_EQ(Tick(59), "");
    EXPECT_EQ(Tick(2), "MissionProgress sent");
    EXPECT_EQ(Reported(), "[11, 21] [5, 5]");

    counter.AddMissionProgress(Battle_Win, 11);
    EXPECT_EQ(Tick(), "MissionProgress sent") << "a target was reached";
    EXPECT_EQ(Reported(), "[11, 21] [10, 16]");
    EXPECT_FALSE(lists.CheckMissionCompleted(1));
    EXPECT_TRUE(lists.CheckMissionRewardOpen(2)) << "the linked task, without a record of its own";

    counter.AddMissionProgress(Shop_Buy, 1);
    EXPECT_EQ(Tick(), "MissionProgress sent") << "this kind is reported to the server at once";
}

TEST_F(MissionProgressTest, ConditionsAndCapsDecideWhatIsCounted) {
    counter.AddFixMissionProgress(Clear_Stage, 4, 8);
    counter.AddFixMissionProgress(Clear_Stage, 4);
    EXPECT_EQ(Value(24), -1);
    counter.AddFixMissionProgress(Clear_Stage, 4, 7);
    counter.AddFixMissionProgress(Clear_Stage, 3, 7);
    EXPECT_EQ(Value(24), 4);

    counter.AddMissionProgress(Battle_Kill_Count, 1);
    lists.GetMissionProgress(2, 23)->_rewardCount = 1;
    counter.AddMissionProgress(Battle_Kill_Count, 99);
    EXPECT_EQ(Value(23), 10) << "two rewards are left";

    for (auto [id, level] : {std::pair{1, 3}, {2, 2}, {3, 5}}) Global::Instance()._upgrades[id] = {1, id, level};
    counter.CheckUpUpgradeMissionList();
    EXPECT_EQ(Value(26), 1);
}

TEST_F(MissionProgressTest, ATeamLevelGainedInBattleUnlocksUpgrades) {
    BattleStageAck report;
    report._getExp = 1;
    for (auto [exp, open] : {std::pair{50, -1}, {150, 1}}) {
        Global::Instance()._User._exp = exp;
        BattleMissions::CountReport({}, report, 1);
        EXPECT_EQ(Value(27), open);
    }
}

TEST_F(MissionProgressTest, ARewardIsClaimedOnlyAfterItsProgressIsSent) {
    answers["MissionReward"] = std::nullopt;
    counter.AddMissionProgress(Battle_Win, 10);
    counter.Req();
    counter.ReqMissionList({11});
    EXPECT_TRUE(WWWMissionReward::IsClaiming());
    EXPECT_EQ(Tick(), "MissionProgress sent, MissionProgress sent, MissionReward sent");
    EXPECT_EQ(Last<MissionRewardReq>()._missionIdList, std::vector{11});
}

TEST_F(MissionProgressTest, ARefusedClaimIsExplainedAndCanBeRepeated) {
    AchievementRewardAck refusal;
    refusal._result = AckParam::STATE_NOT_SYNC;
    Answer("AchievementReward", refusal);
    counter.AddMissionProgress(Total_Reward_Gold, 100);
    counter.ReqAchievement({1});
    EXPECT_EQ(Tick(), "AchievementProgress sent, AchievementReward sent, box \"Over\"");
    EXPECT_FALSE(WWWAchievementReward::IsClaiming());
}

TEST_F(MissionProgressTest, UnsentProgressStaysWithItsAccount) {
    counter.AddMissionProgress(Battle_Win, 3);
    counter.AddMissionProgress(Battle_Lose, 1);
    MissionProgressData stored;
    stored._missionId = 2;
    stored._missionListId = 21;

    Login(7);
    counter.MergeListed({stored}, {});
    EXPECT_EQ(Value(21), 3);

    Login(8);
    counter.MergeListed({stored}, {});
    EXPECT_EQ(Value(21), 0);
    counter.Req();
    EXPECT_EQ(Tick(), "");

    Login(7);
    counter.MergeListed({stored}, {});
    EXPECT_EQ(Value(21), 3);
}

TEST_F(MissionProgressTest, AnUnansweredReportIsKeptOnTheDeviceAndCountsOnce) {
    AchievementData stored(*TableManager::Get<DesignAchievement>().GetStep(1, 1), Util::GetCurrentTime());
    auto login = [&] {
        Start();
        Login(7);
        counter.MergeListed({}, {stored});
        return lists.GetAchievement(1)->_curValue;
    };
    answers["AchievementProgress"] = "";
    login();
    counter.AddMissionProgress(Total_Reward_Gold, 230);
    counter.ReqNow();
    Frame(60);
    EXPECT_EQ(login(), 230) << "the report never arrived";

    counter.ReqNow();
    Frame(60);
    stored._curValue = 30;
    stored._lastProgressTime = Util::GetCurrentTime();
    counter.AddMissionProgress(Total_Reward_Gold, 5);
    EXPECT_EQ(login(), 35) << "the report arrived, and a reward has been deducted since";
}

TEST_F(MissionProgressTest, AResponseWithOldValuesNeitherLosesNorDoublesProgress) {
    AchievementData stored(*TableManager::Get<DesignAchievement>().GetStep(1, 1), Util::GetCurrentTime());
    AchievementProgressAck booked;
    booked._result = AckParam::STATE_SUCCESS;
    booked._achievementDataList = {stored};
    Answer("AchievementProgress", booked);
    for (int more : {0, 20}) {
        counter.AddMissionProgress(Total_Reward_Gold, 230);
        counter.ReqNow();
        counter.AddMissionProgress(Total_Reward_Gold, more);
        EXPECT_EQ(Tick(2), "AchievementProgress sent");
        stored._curValue += 230;
        if (more > 0) counter.MergeListed({}, {stored});
        EXPECT_EQ(lists.GetAchievement(1)->_curValue, stored._curValue + more);
    }
}

TEST_F(MissionProgressTest, AListThatLacksATaskKeepsItsProgress) {
    GetMissionAck list;
    list._result = AckParam::STATE_SUCCESS;
    list._listData = {Mission(1), Mission(2)};
    Answer("GetMission", list);
    counter.AddMissionProgress(Battle_Win, 5);
    WebConnector::Instance().Add<WWWGetMission>().Req();
    Tick(2);
    counter.AddMissionProgress(Battle_Win, 3);
    EXPECT_EQ(Value(21), 8);
}

TEST_F(MissionProgressTest, AnOutdatedListDoesNotUndoProgress) {
    const MissionProgressData before = Stored(23, 2, 0), after = Stored(23, 5, 1);
    MissionProgressAck booked;
    booked._result = AckParam::STATE_SUCCESS;
    booked._missionDataList = {after};
    Answer("MissionProgress", booked);
    answers["GetMission"] = std::nullopt;
    for (bool isOlder : {true, false}) {
        Start();
        counter.Clear();
        QuickNotice::ForgetHeld();
        counter.MergeListed({before}, {});
        counter.AddMissionProgress(Battle_Kill_Count, 3);
        counter.ReqNow();
        WebConnector::Instance().Add<WWWGetMission>().Req();
        EXPECT_EQ(Tick(2), "GetMission sent, MissionProgress sent");
        if (isOlder) {
            counter.MergeListed({before}, {});
            EXPECT_EQ(Value(23), 5);
            EXPECT_FALSE(QuickNotice::IsHolding());
        }
        counter.MergeListed({after}, {});
        EXPECT_EQ(Value(23), 5);
        EXPECT_TRUE(QuickNotice::IsHolding()) << "the target is announced, too";
    }
}

TEST_F(MissionProgressTest, ProgressQueuedBehindAnUnansweredReportSurvivesALostConnection) {
    answers["MissionProgress"] = std::nullopt;
    for (bool isClaimed : {false, true}) {
        Start();
        counter.Clear();
        counter.MergeListed({Stored(21, 0, 0)}, {});
        counter.AddMissionProgress(Battle_Win, 5);
        counter.ReqNow();
        EXPECT_EQ(Tick(), "MissionProgress sent");
        counter.AddMissionProgress(Battle_Win, 3);
        if (isClaimed)
            counter.ReqMissionList({21});
        else
            counter.ReqNow();
        EXPECT_EQ(Tick(), "");

        Start();
        counter.MergeListed({Stored(21, 5, 1)}, {});
        EXPECT_EQ(Value(21), 8);
    }
}

TEST_F(MissionProgressTest, OfTwoUnansweredReportsOnlyTheReceivedOneCountsAsReceived) {
    answers["MissionProgress"] = std::nullopt;
    counter.MergeListed({Stored(21, 0, 0)}, {});
    for (int64_t value : {5, 10}) {
        counter.AddMissionProgress(Battle_Win, 5);
        counter.ReqNow();
        EXPECT_EQ(Tick(), "MissionProgress sent");
        Start();
        counter.MergeListed({Stored(21, 5, 1)}, {});
        EXPECT_EQ(Value(21), value);
    }
}

TEST_F(MissionProgressTest, ATargetIsAnnouncedOnce) {
    auto report = [this](int64_t amount) {
        counter.AddMissionProgress(Battle_Kill_Count, amount);
        MissionProgressAck booked;
        booked._result = AckParam::STATE_SUCCESS;
        booked._missionDataList = {*lists.GetMissionProgress(2, 23)};
        Answer("MissionProgress", booked);
        counter.ReqNow();
        Frame(10);
        const bool isTold = QuickNotice::IsHolding();  // held back for the main scene
        QuickNotice::ForgetHeld();
        return isTold;
    };
    EXPECT_FALSE(report(4));
    EXPECT_TRUE(report(1));
    EXPECT_FALSE(report(1));
    EXPECT_TRUE(report(4)) << "it repeats";
}

TEST_F(MissionProgressTest, UnreportedProgressSurvivesNewListsButDailyProgressEndsWithTheDay) {
    auto fetchLists = [this] {
        WebConnector::Instance().Add<WWWGetMission>().Req();
        WebConnector::Instance().Add<WWWGetSpecialMission>().Req();
        Frame(60);
    };
    auto counted = [this](int stepGroup) { return lists.GetAchievementWithStepGroup(stepGroup, true)->_curValue; };
    counter.AddMissionProgress(Total_Reward_Gold, 30);
    counter.AddMissionProgress(Battle_Summon_Count_1, 20);
    counter.AddMissionProgress(Battle_Lose, 1);
    fetchLists();
    EXPECT_EQ(counted(1), 30);
    EXPECT_EQ(counted(2), 20);
    ASSERT_TRUE(passes.GetSpecialMissionGroup(1));
    EXPECT_EQ(passes.GetSpecialMissionGroup(1)->_lastValue, 1);

    Clock::Advance(TimeSpan::FromDays(1));
    fetchLists();
    counter.ReqAchievement();
    Tick();
    EXPECT_EQ(Last<AchievementProgressReq>()._groupList, std::vector{1}) << "the other one is daily";
}

TEST_F(MissionProgressTest, NoProgressIsSentWhileARewardIsBeingClaimed) {
    counter.AddMissionProgress(Total_Reward_Gold, 230);
    Tick();
    answers["AchievementReward"] = std::nullopt;
    counter.ReqAchievement({1});
    counter.AddMissionProgress(Total_Reward_Gold, 5);
    counter.SendSoon();
    EXPECT_EQ(Tick(2), "AchievementReward sent");
}

TEST_F(MissionProgressTest, AResponseWithOnlyAMessageChangesNothingAndShowsNoReward) {
    AckParam message;
    message._result = AckParam::STATE_IGNORE_ACK;
    for (auto request : {"GetMission", "ResetDailyMission", "MissionReward", "AchievementReward"})
        Answer(request, message);
    WebConnector::Instance().Add<WWWGetMission>().Req();
    PlayTimeMission::ReqResetDailyMission();
    counter.AddMissionProgress(Total_Reward_Gold, 100);
    counter.ReqMissionList({11});
    counter.ReqAchievement({1});
    Tick();
    EXPECT_EQ(counter.MissionIds(), (std::vector{1, 2}));
    EXPECT_EQ(PopupManager::Instance().CheckOpenPopupCount(), 0);
}

TEST_F(MissionProgressTest, ProgressMadeDuringAClaimIsAddedToTheRemainder) {
    counter.AddMissionProgress(Total_Reward_Gold, 230);
    Tick();
    AchievementData paid = *lists.GetAchievement(1);
    paid._curValue = 30;
    counter.AddMissionProgress(Total_Reward_Gold, 5);
    counter.MergeRewarded(paid);
    counter.Req();
    Tick();
    EXPECT_EQ(Last<AchievementProgressReq>()._curValueList, std::vector<int64_t>{35});
}

TEST_F(MissionProgressTest, NothingIsSentWhenANewDayStartsAtTheTitle) {
    PlayTimeMission::Instance().Init();
    TableManager::ClearData();
    Clock::Advance(TimeSpan::FromDays(1));
    EXPECT_EQ(Tick(5), "");
    EXPECT_TRUE(log.problems.empty()) << log.problems[0];
}

TEST_F(MissionProgressTest, MidnightResetsDailyProgressAndKeepsOtherUnsentProgress) {
    PlayTimeMission::Instance().Init();
    counter.AddMissionProgress(Battle_Win, 3);
    counter.AddMissionProgress(Battle_Summon_Count_1, 3);
    ResetDailyMissionAck renewed;
    renewed._result = AckParam::STATE_SUCCESS;
    renewed._listProgressData = {*lists.GetMissionProgress(1, 11), *lists.GetMissionProgress(2, 21)};
    renewed._achievementList = {*lists.GetAchievement(2)};
    EXPECT_EQ(Tick(5), "");

    Clock::Advance(TimeSpan::FromDays(1));
    renewed._listData = {Mission(1), Mission(2)};
    for (auto& task : renewed._listProgressData) task._curValue = 0;
    renewed._achievementList[0]._curValue = 0;
    renewed._listProgressData[0]._progressTime = renewed._achievementList[0]._lastProgressTime = Util::GetCurrentTime();
    Answer("ResetDailyMission", renewed);
    EXPECT_EQ(Tick(12 * 60), "ResetDailyMission sent, MissionProgress sent");
    EXPECT_EQ(Reported(), "[21] [3]");
    EXPECT_EQ(Value(11), 0);
}

TEST_F(MissionProgressTest, MissionsEndAtTheirOwnTimesAndLaterStepsReplaceEarlierOnes) {
    const DateTime start(2024, 1, 31, 23, 59);
    EXPECT_TRUE(Mission(3, start).IsOpenTime(DateTime(2024, 2, 2)));
    EXPECT_FALSE(Mission(3, start).IsOpenTime(DateTime(2024, 2, 2, 0, 0, 1)));
    EXPECT_EQ(Mission(4, start).GetEndDate(), start.AddHours(3));
    auto own = Mission(2);
    own._endDate = start;
    EXPECT_FALSE(own.IsOpenTime(start));

    lists.SetMissionList({Mission(5), Mission(6), Mission(1)}, false);
    EXPECT_EQ(counter.MissionIds(), (std::vector{2, 6, 1}));
}

TEST_F(MissionProgressTest, DueMissionsAreRegisteredOneRequestAtATimeAndAnnouncedOnce) {
    EXPECT_FALSE(lists.ReqMissionNew());
    Global::Instance()._User._exp = 150;
    EXPECT_FALSE(lists.ReqMissionNew(7, 1));

    RegistrationAck started;
    started._result = AckParam::STATE_SUCCESS;
    started._listData = {Mission(3)};
    started._specialMissionGroupList = {{._specialMissionId = 2}};
    Answer("Registration", started);
    EXPECT_TRUE(lists.ReqMissionNew());
    EXPECT_FALSE(lists.ReqMissionNew());
    EXPECT_EQ(Tick(), "Registration sent");
    EXPECT_EQ(Last<RegistrationReq>()._registrationList.size(), 2u);
    EXPECT_FALSE(lists.ReqMissionNew());
    EXPECT_EQ(RegistrationManager::Instance().GetTempData().missionData->_missionId, 3);
    EXPECT_FALSE(RegistrationManager::Instance().GetTempData());

    Global::Instance()._isRegistered = true;
    lists.RegisterWorldEntry(1);
    EXPECT_TRUE(Global::Instance()._isRegistered) << "a world that starts nothing doesn't cancel an announcement";
}

TEST_F(MissionProgressTest, AMissionWithoutItsOwnTimeIsDueUntilItStarts) {
    EXPECT_TRUE(lists.IsMissionDue()) << "a first step";
    lists.SetMission(Mission(5));
    EXPECT_FALSE(lists.IsMissionDue());

    MissionProgressData done(*TableManager::Get<DesignMissionList>().GetData(51), Util::GetCurrentTime());
    done._isReward = true;
    lists.SetMissionProgress(done);
    EXPECT_TRUE(lists.IsMissionDue()) << "the second step";
    lists.SetMission(Mission(6));
    EXPECT_FALSE(lists.IsMissionDue()) << "the first one is over, and no longer listed";

    Global::Instance()._User._exp = 150;
    EXPECT_TRUE(lists.IsMissionDue()) << "the player has reached its level";
    lists.SetMission(Mission(7));
    EXPECT_FALSE(lists.IsMissionDue());
}

TEST_F(MissionProgressTest, APassCountsUpToItsLastStepAndMarksEachStepOnce) {
    counter.AddMissionProgress(Battle_Lose, 1);
    EXPECT_FALSE(passes.IsNew());
    counter.AddMissionProgress(Battle_Lose, 1);
    EXPECT_TRUE(passes.IsNew());
    passes.DoneNew(1);
    EXPECT_FALSE(passes.IsNew());
    counter.AddMissionProgress(Battle_Lose, 3);
    counter.AddMissionProgress(Battle_Lose, 3);
    EXPECT_TRUE(passes.IsNew());
    EXPECT_FALSE(passes.GetSpecialMissionGroup(2)) << "the server starts that one";
    counter.Req();
    EXPECT_EQ(Tick(), "SpecialMissionProgress sent");
    EXPECT_EQ(Last<SpecialMissionProgressReq>()._specialMissionIdList.at(0)._curCount, 5);

    passes.AddSpecialMissionReward({{1, 2, false}, {1, 4, false}, {1, 2, true}});
    EXPECT_EQ(passes.GetShownList().at(0)->_id, 1);
    EXPECT_FALSE(passes.IsShowMission(3));
    passes.AddSpecialMissionReward({{1, 4, true}});
    EXPECT_EQ(passes.GetShownList().at(0)->_id, 3);
}

TEST_F(MissionProgressTest, ARenewedPassMarksItsStepsAgain) {
    counter.AddMissionProgress(Battle_Lose, 4);
    EXPECT_TRUE(passes.IsNew());
    passes.DoneNew(1);
    counter.Req();
    Tick();

    passes.SetSpecialMissionGroups({{._specialMissionId = 1}});
    EXPECT_FALSE(passes.IsNew());
    counter.AddMissionProgress(Battle_Lose, 2);
    EXPECT_TRUE(passes.IsNew());
}

TEST_F(MissionProgressTest, YesterdaysReportDoesNotCountForTheNewDay) {
    counter.AddMissionProgress(Battle_Summon_Count_1, 20);
    Clock::Advance(TimeSpan::FromDays(1));
    AchievementProgressAck renewed;
    renewed._result = AckParam::STATE_SUCCESS;
    renewed._achievementDataList = {{*TableManager::Get<DesignAchievement>().GetStep(2, 1), Util::GetCurrentTime()}};
    Answer("AchievementProgress", renewed);
    counter.ReqNow();
    Tick(1);
    EXPECT_EQ(lists.GetAchievement(2)->_curValue, 0);
}

TEST_F(MissionProgressTest, APartialDailyResetKeepsAllOtherProgress) {
    counter.MergeListed({Stored(21, 10, 0)}, {});
    counter.AddMissionProgress(Battle_Win, 3);
    ResetDailyMissionAck renewed;
    renewed._result = AckParam::STATE_SUCCESS;
    renewed._listData = {Mission(1), Mission(2)};
    renewed._listProgressData = {Stored(11, 0, 0)};
    Answer("ResetDailyMission", renewed);
    PlayTimeMission::ReqResetDailyMission();
    Tick(1);
    EXPECT_EQ(Value(21), 13);
}

}  // namespace
