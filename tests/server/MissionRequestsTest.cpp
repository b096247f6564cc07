#include "protocol/progress/ShopRecord.h"
#include "protocol/requests/MissionRecords.h"
#include "protocol/requests/RegistrationRecords.h"
#include "protocol/requests/SpecialMissionRecords.h"
#include "protocol/requests/TestRecords.h"
#include "server/state/Missions.h"
#include "support/server/ServerFixture.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignSpecialMission.h"

namespace {

using enum AckParam::STATE;

class MissionRequestsTest : public ServerFixture {
protected:
    MissionRequestsTest() {
        ClearUpTo(21);  // far enough for the daily and weekly boards
        List();
    }

    template <class Ack, class Req>
    Ack Ask(Req request) {
        request._time = now = now.AddMilliseconds(1);
        return client.Ask<Ack>(request);
    }

    GetMissionAck List() { return Ask<GetMissionAck>(GetMissionReq()); }
    bool Holds(int missionId) { return std::ranges::count(List()._listData, missionId, &MissionData::_missionId) > 0; }
    MissionProgressData Task(int id) {
        return WithPlayer([=](Player& player) { return player.Find<MissionProgressData>(id).value(); });
    }
    AchievementData Achievement(int group) {
        return WithPlayer([=](Player& player) { return player.Find<AchievementData>(group).value(); });
    }
    size_t Mails() {
        return WithPlayer([](Player& player) { return player.All<Storage>().size(); });
    }

    AckParam::STATE Report(std::vector<int> ids, std::vector<int64_t> values) {
        MissionProgressReq request;
        request._missionIdList = std::move(ids);
        request._missionCurValueList = std::move(values);
        return Ask<MissionProgressAck>(request)._result;
    }
    MissionRewardAck Claim(std::vector<int> ids) {
        MissionRewardReq request;
        request._missionIdList = std::move(ids);
        return Ask<MissionRewardAck>(request);
    }
    void Achieve(int group, int64_t value) {
        AchievementProgressReq request;
        request._groupList = {group};
        request._curValueList = {value};
        Ask<AchievementProgressAck>(request);
    }
    AchievementRewardAck ClaimAchievement(int group) {
        AchievementRewardReq request;
        request._stepGroupList = {group, group};
        return Ask<AchievementRewardAck>(request);
    }
    SpecialMissionProgressAck ReportPass(std::vector<SpecialMissionData> list, bool isDaily = false) {
        SpecialMissionProgressReq request;
        request._specialMissionIdList = std::move(list);
        request.isCheckDailyMission = isDaily;
        return Ask<SpecialMissionProgressAck>(request);
    }
    AckParam::STATE ClaimPass(int id, std::vector<int> normal, std::vector<int> premium = {}) {
        SpecialMissionRewardReq request;
        request._specialMissionId = id;
        request._criteriaValueNormalList = std::move(normal);
        request._criteriaValuePremiumList = std::move(premium);
        return Ask<SpecialMissionRewardAck>(request)._result;
    }
    RegistrationAck Register(std::vector<Registration> list) {
        RegistrationReq request;
        request._registrationList = std::move(list);
        return Ask<RegistrationAck>(request);
    }
    void ClearUpTo(int stage) {
        TestClearStageReq request;
        request._worldId = 1;
        request._stage = stage;
        Ask<TestClearStageAck>(request);
    }

    DateTime now{2024, 1, 1, 10};  // a Monday
};

TEST_F(MissionRequestsTest, ProgressOnlyRisesAndIsCappedAtTheTarget) {
    Report({102, 103, 107, 207, 1201, 99999}, {3, 5000, 6, 15, 10, 1});
    Report({102}, {-4});
    EXPECT_EQ(Task(102)._curValue, 3);
    EXPECT_EQ(Task(103)._curValue, 50);
    EXPECT_EQ(Task(107)._curValue, 0) << "only rewards count for finishing the board";
    EXPECT_EQ(Task(207)._curValue, 0) << "a linked task has no count of its own";
    EXPECT_EQ(Claim({1201})._result, STATE_NOT_SYNC) << "a mission that the player doesn't have";
    EXPECT_EQ(Report({102, 103}, {4}), STATE_ERROR);
}

TEST_F(MissionRequestsTest, ARewardIsMailedOnceAndARefusedClaimChangesNothing) {
    const size_t before = Mails();
    Report({102, 202}, {5, 15});
    EXPECT_EQ(Claim({102, 103})._result, STATE_NOT_SYNC);
    EXPECT_EQ(Mails(), before);
    int64_t both = 0;
    for (int task : {102, 207}) both += TableManager::Get<DesignMissionList>().GetData(task)->_rewardItemValue;
    const auto rewards = Claim({102, 102, 207})._rewardList;  // the linked task uses the count of its root
    ASSERT_EQ(rewards.size(), 1u) << "equal items are shown as one sum";
    EXPECT_EQ(rewards[0]._count, both);
    EXPECT_EQ(Claim({102})._result, STATE_NOT_SYNC);
    EXPECT_EQ(Claim({202})._result, STATE_NOT_SYNC);
    EXPECT_EQ(Mails(), before + 2);
}

TEST_F(MissionRequestsTest, AGoalWithoutATableRowDoesNotBlockTheLogin) {
    WithPlayer([](Player& player) {
        MissionData mission;
        AchievementData achievement;
        mission._missionId = achievement._stepGroup = 777;
        player.Put(777, mission);
        player.Put(777, achievement);
    });
    EXPECT_EQ(List()._result, STATE_SUCCESS);
}

TEST_F(MissionRequestsTest, FinishingABoardStartsItsNextStep) {
    Report({1101, 1102, 1103, 1104}, {99, 99, 99, 99});
    Claim({1101, 1102, 1103});
    EXPECT_EQ(Claim({1105})._result, STATE_NOT_SYNC);
    EXPECT_EQ(Claim({1104})._missionDataList.back()._curValue, 4);
    EXPECT_FALSE(Holds(12));
    EXPECT_EQ(Claim({1105})._result, STATE_SUCCESS);
    EXPECT_TRUE(Holds(12));
    EXPECT_FALSE(Holds(11));
}

TEST_F(MissionRequestsTest, ARepeatableTaskPaysEachFullTargetUpToItsLimit) {
    ClearUpTo(23);
    List();
    Report({3103}, {25});
    EXPECT_EQ(Claim({3103})._rewardList.at(0)._count, 10);
    EXPECT_EQ(Task(3103)._curValue, 5);
    Report({3103}, {1000});
    EXPECT_EQ(Claim({3103})._rewardList.at(0)._count, 40);
    EXPECT_TRUE(Task(3103)._isReward);
}

TEST_F(MissionRequestsTest, DailyAndWeeklyTasksResetAndIgnoreLateReports) {
    Report({102, 202}, {5, 7});
    Claim({102});
    Achieve(2, 10);
    Achieve(11, 10);

    now = DateTime(2024, 1, 7, 23, 59);
    Report({103}, {50});
    Achieve(2, 30);
    EXPECT_EQ(Task(103)._curValue, 0);
    EXPECT_EQ(Achievement(2)._curValue, 10);
    Ask<ResetDailyMissionAck>(ResetDailyMissionReq());
    EXPECT_FALSE(Task(102)._isReward);
    EXPECT_EQ(Task(202)._curValue, 7) << "it is still Sunday";
    EXPECT_EQ(Achievement(2)._curValue, 0);
    EXPECT_EQ(Achievement(11)._curValue, 10);

    now = DateTime(2024, 1, 8);
    List();
    EXPECT_EQ(Task(202)._curValue, 0);

    Register({{Registration::mission, 21}});
    Report({2103}, {99});
    now = DateTime(2024, 1, 16);
    EXPECT_EQ(Claim({2103})._result, STATE_NOT_SYNC) << "its seven days are over";
}

TEST_F(MissionRequestsTest, AchievementsAdvanceStepByStepOrRepeat) {
    const int64_t gold = Count(1), gems = Count(2);
    Achieve(11, 1234);
    ClaimAchievement(11);
    const auto step = TableManager::Get<DesignAchievement>().GetData(1101);
    const int64_t times = 1234 / step->_criteriaData._value;
    EXPECT_EQ(Count(1), gold + times * step->_rewardItemValue);
    EXPECT_EQ(Achievement(11)._curValue, 1234 - times * step->_criteriaData._value);
    EXPECT_EQ(ClaimAchievement(11)._result, STATE_NOT_SYNC);

    Achieve(25, 5);
    EXPECT_EQ(ClaimAchievement(25)._achievementList.at(0)._step, 2);
    EXPECT_TRUE(ClaimAchievement(25)._achievementList.at(0).IsComplete());
    EXPECT_EQ(ClaimAchievement(25)._result, STATE_NOT_SYNC);
    EXPECT_EQ(Count(2), gems + 60);
    EXPECT_EQ(ClaimAchievement(777)._result, STATE_ERROR);
}

TEST_F(MissionRequestsTest, APassPaysReachedStepsOnceAndPremiumRewardsOnlyWithPremium) {
    EXPECT_EQ(ClaimPass(2, {5, 25}), STATE_NOT_SYNC);
    EXPECT_EQ(ClaimPass(2, {6}), STATE_ERROR);
    EXPECT_EQ(ClaimPass(2, {5}, {5}), STATE_NOT_SYNC);
    const size_t mails = Mails();
    EXPECT_EQ(ClaimPass(2, {5, 5, 10}), STATE_SUCCESS);
    EXPECT_EQ(Mails(), mails + 2);
    EXPECT_EQ(ClaimPass(2, {10}), STATE_NOT_SYNC);
    WithPlayer(
        [](Player& player) { player.Put(2, SpecialMissionGroupData{._specialMissionId = 2, ._isPremium = true}); });
    EXPECT_EQ(ClaimPass(2, {}, {5, 10}), STATE_SUCCESS);
    const auto golden = TableManager::Get<DesignSpecialMission>().GetData(2)->FindRewardData(10)->_premiumReward;
    const auto last = WithPlayer([](Player& player) { return player.All<Storage>().back(); });
    EXPECT_EQ(std::pair(last._itemId, last._count), std::pair(golden._itemId, golden._count));
    EXPECT_EQ(Ask<GetSpecialMissionAck>(GetSpecialMissionReq())._specialMissionRewardList.size(), 4u);
}

TEST_F(MissionRequestsTest, OnlyTheServerCountsLoginDays) {
    Register({{Registration::specialMission, 5}});
    EXPECT_TRUE(ReportPass({{5, 14}})._specialMissionGroupList.empty());
    EXPECT_EQ(ReportPass({}, true)._specialMissionGroupList.at(0)._lastValue, 1);
    now = now.AddDays(3);
    EXPECT_EQ(ReportPass({}, true)._specialMissionGroupList.at(0)._lastValue, 2);
}

TEST_F(MissionRequestsTest, ARegistrationStartsItsTimeLimitOnlyOnce) {
    const std::vector<Registration> both{{Registration::mission, 41, DateTime(2030, 1, 1)},
                                         {Registration::specialMission, 3},
                                         {Registration::worldOpen, 9999}};
    EXPECT_TRUE(Register(both)._registrationList.empty());
    EXPECT_TRUE(ReportPass({{3, 5}})._specialMissionGroupList.empty());

    ClearUpTo(23);
    const auto started = Register(both);
    const DateTime start = started._registrationList.at(0)._registrationTime;
    EXPECT_EQ(start.Date(), now.Date());
    EXPECT_EQ(started._listData.at(0).GetEndDate(), start.AddHours(48));
    EXPECT_EQ(started._specialMissionGroupList.at(0)._endDate, DateTime(2024, 1, 16));
    EXPECT_EQ(ReportPass({{3, 5}})._specialMissionGroupList.at(0)._lastValue, 5);
    EXPECT_EQ(WithPlayer([](Player& player) { return player.FindPass(3)->lastValue; }), 5);

    now = DateTime(2024, 1, 16);
    const auto again = Register(both);
    EXPECT_EQ(again._registrationList.at(0)._registrationTime, start);
    EXPECT_TRUE(again._listData.empty());
    EXPECT_EQ(ClaimPass(3, {5}), STATE_NOT_SYNC);
}

TEST_F(MissionRequestsTest, ReturningPlayersGetTheirMissionBoardEachTime) {
    constexpr int board = 53, pass = 6, golden = 154;
    // Logs in after this many days. Returns the day on which the board for returning players began, and checks that
    // their pass began on the same day.
    auto dayOfGreeting = [&](double daysAway) {
        now = now.AddDays(daysAway);
        ConnectReq login;
        login._userKey = "pim";
        for (int loading = 0; loading < 2; ++loading)  // the first login fails while loading
            client.requestKey = Ask<ConnectAck>(login)._requestKey;
        List();
        Ask<GetSpecialMissionAck>(GetSpecialMissionReq());
        return WithPlayer([](Player& player) {
            const auto greeting = player.Find<MissionData>(board);
            const auto ofPass = player.Find<SpecialMissionGroupData>(pass);
            EXPECT_EQ(greeting.has_value(), ofPass.has_value());
            if (!greeting || !ofPass) return std::string("never");
            EXPECT_EQ(greeting->_startDate.Date().AddDays(15), ofPass->_endDate);
            return greeting->_startDate.ToString("yyyy-MM-dd");
        });
    };
    EXPECT_EQ(dayOfGreeting(6), "never");
    EXPECT_EQ(dayOfGreeting(10), "2024-01-17");
    EXPECT_EQ(dayOfGreeting(1), "2024-01-17") << "the board is still running";
    WithPlayer([&](Player& player) {
        const SpecialMissionRewardData taken{pass, 5, true};
        player.Put(Missions::KeyOf(taken), taken);
        auto record = *player.Find<SpecialMissionGroupData>(pass);
        record._isPremium = true;
        player.Put(pass, record);
        player.Put(golden, ShopRecord{golden, now, 1, 1});
    });
    EXPECT_EQ(dayOfGreeting(40), "2024-02-27");
    WithPlayer([](Player& player) {
        EXPECT_TRUE(player.All<SpecialMissionRewardData>().empty());
        EXPECT_FALSE(player.Find<SpecialMissionGroupData>(pass)->_isPremium);
        EXPECT_EQ(player.PurchaseCount(golden), 0) << "the player can buy its golden side again";
    });
    EXPECT_EQ(dayOfGreeting(400), "2025-04-02");
}

}  // namespace
