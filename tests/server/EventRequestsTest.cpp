#include "protocol/requests/EventRecords.h"
#include "protocol/requests/TestRecords.h"
#include "support/Edit.h"
#include "support/server/ServerFixture.h"
#include "tables/TableManager.h"
#include "tables/server/DesignEvent.h"

namespace {

using enum AckParam::STATE;

constexpr int weeksCard = 1, teaBreak = 2, race = 3, boxes = 4, shows = 5, welcomeCard = 6, intervals = 7;
constexpr int gems = 2;
constexpr int lastStageThatOpensOne = 22;

class EventRequestsTest : public ServerFixture {
protected:
    EventRequestsTest() { ClearUpTo(lastStageThatOpensOne); }

    void ClearUpTo(int stage) {
        TestClearStageReq request;
        request._worldId = 1;
        request._stage = stage;
        Ask<TestClearStageAck>(request, start);
    }
    template <class Ack = EventRewardAck, class Req>
    Ack Ask(Req request, DateTime time) {
        request._time = time.AddMilliseconds(++asked);  // or the server would take it for a repeated request
        return client.Ask<Ack>(request);
    }
    EventLoginUserData Card(int eventIdx, DateTime time) {
        auto json = Ask<GetEventListAck>(GetEventListReq(), time)._strList;
        auto cards = Json::Read<GetEventListAck::ConvertJsonData>(json)._listEventLoginUserData;
        return *std::ranges::find(cards, eventIdx, &EventLoginUserData::_eventIdx);
    }
    template <class Req>
    AckParam::STATE Claim(int eventIdx, int what, DateTime time) {
        Req request;
        request._eventIdx = eventIdx;
        if constexpr (requires { request._day; }) request._day = what;
        if constexpr (requires { request._id; }) request._id = what;
        if constexpr (requires { request._rewardLevel; }) request._rewardLevel = what;
        return Ask(request, time)._result;
    }
    AckParam::STATE Buy(int boxId, int price, DateTime time) {
        EventRandomBoxRewardReq request;
        request._eventIdx = boxes;
        request._boxId = boxId;
        request._buyTypeIdx = price;
        return Ask<EventRandomBoxRewardAck>(request, time)._result;
    }
    size_t Mails() {
        return WithPlayer([](Player& player) { return player.All<Storage>().size(); });
    }

    int asked = 0;
    const DateTime start{2024, 1, 1, 9};
};

// Events open one after the other. An event that isn't open yet pays nothing.
TEST_F(EventRequestsTest, EachEventOpensWithAStage) {
    client.Login("beginner");
    auto pages = [&] {
        const auto lists =
            Json::Read<GetEventListAck::ConvertJsonData>(Ask<GetEventListAck>(GetEventListReq(), start)._strList);
        return lists._listEventLogin.size() + lists._listEventTeamLevel.size() + lists._listEventAccess.size() +
               lists._listEventRandomBox.size() + lists._listEventBanner.size();
    };
    EXPECT_EQ(pages(), 1u);
    EXPECT_EQ(Claim<EventAccessKeep2RewardReq>(teaBreak, 201, start), STATE_NOT_SYNC);
    ClearUpTo(14);
    EXPECT_EQ(pages(), 3u);
    EXPECT_EQ(Claim<EventAccessKeep2RewardReq>(teaBreak, 201, start), STATE_SUCCESS);
    ClearUpTo(lastStageThatOpensOne);
    EXPECT_EQ(pages(), TableManager::Get<DesignEvent>()._data.size());
}

TEST_F(EventRequestsTest, ACardGetsOneStampADayAndEachIsPaidOnce) {
    const size_t mails = Mails();
    EXPECT_EQ(Card(weeksCard, start)._listData.size(), 1u);
    EXPECT_EQ(Card(weeksCard, start.AddHours(14))._listData.size(), 1u);
    const auto later = start.AddDays(20);
    EXPECT_EQ(Card(weeksCard, later)._loginEventStartTime, later.Date().AddDays(-1));

    EXPECT_EQ(Claim<EventLoginRepeatRewardReq>(weeksCard, 3, later), STATE_NOT_SYNC);
    EXPECT_EQ(Claim<EventLoginRewardReq>(weeksCard, 1, later), STATE_NOT_SYNC)
        << "the request is for another kind of card";
    EXPECT_EQ(Claim<EventLoginRepeatRewardReq>(weeksCard, 1, later), STATE_SUCCESS);
    EXPECT_EQ(Claim<EventLoginRepeatRewardReq>(weeksCard, 1, later), STATE_NOT_SYNC);
    EXPECT_EQ(Claim<EventLoginRepeatRewardReq>(weeksCard, 2, DateTime(9999, 6, 1)), STATE_NOT_SYNC) << "it has ended";
    EXPECT_EQ(Mails(), mails + 1);
}

TEST_F(EventRequestsTest, OnlyARepeatingCardStartsAgainTheDayAfterItIsCompleted) {
    for (int day = 0; day < 12; ++day) Card(weeksCard, start.AddDays(day));
    const auto today = start.AddDays(12);
    for (int day = 1; day <= 7; ++day)
        EXPECT_EQ(Claim<EventLoginRepeatRewardReq>(weeksCard, day, today), STATE_SUCCESS);
    for (int day = 1; day <= 9; ++day) EXPECT_EQ(Claim<EventLoginRewardReq>(welcomeCard, day, today), STATE_SUCCESS);

    EXPECT_FALSE(Card(weeksCard, today).IsRewardState());
    EXPECT_EQ(Card(weeksCard, today.AddDays(1))._listData.size(), 1u);
    EXPECT_FALSE(Card(welcomeCard, today.AddDays(1)).IsRewardState());
}

TEST_F(EventRequestsTest, AnUnknownKindOfEventIsLogged) {
    Edit<DesignEvent>(weeksCard)._eventType = 77;
    Ask<GetEventListAck>(GetEventListReq(), start);
    ASSERT_EQ(log.problems.size(), 1u);
    EXPECT_NE(log.problems[0].find("event 1 "), std::string::npos) << log.problems[0];
}

TEST_F(EventRequestsTest, NothingIsGivenBeforeItsTimeOrLevel) {
    EXPECT_EQ(Claim<EventTeamLevelRewardReq>(race, 3, start), STATE_NOT_SYNC);
    EXPECT_EQ(Claim<EventAccessRewardReq>(shows, 503, start), STATE_NOT_SYNC);
    EXPECT_EQ(Claim<EventAccessRewardReq>(shows, 502, start), STATE_SUCCESS);
    EXPECT_EQ(Claim<EventAccessRewardReq>(shows, 502, start), STATE_NOT_SYNC);

    EXPECT_EQ(Claim<EventAccessKeep2RewardReq>(teaBreak, 202, start), STATE_NOT_SYNC);
    EXPECT_EQ(Claim<EventAccessKeep2RewardReq>(teaBreak, 201, start), STATE_SUCCESS);
    EXPECT_EQ(Claim<EventAccessKeepRewardReq>(intervals, 701, start), STATE_SUCCESS);
    EXPECT_EQ(Claim<EventAccessKeep2RewardReq>(teaBreak, 203, start.AddMinutes(14)), STATE_NOT_SYNC);
    EXPECT_EQ(Claim<EventAccessKeep2RewardReq>(teaBreak, 203, start.AddMinutes(15)), STATE_SUCCESS);
    EXPECT_EQ(Claim<EventAccessKeepRewardReq>(intervals, 703, start.AddMinutes(30)), STATE_NOT_SYNC);
    EXPECT_EQ(Claim<EventAccessKeepRewardReq>(intervals, 702, start.AddMinutes(30)), STATE_SUCCESS);
    EXPECT_EQ(Claim<EventAccessKeepRewardReq>(intervals, 703, start.AddMinutes(39)), STATE_NOT_SYNC);
}

TEST_F(EventRequestsTest, ABoxCostsItsPriceAndKeepsItsLimit) {
    const auto& rows = TableManager::Get<DesignEventBox>()._data;
    const auto daily = *std::ranges::find(rows, 1, [](auto row) { return row->_limitedType; });
    const auto [currency, price] = *daily->_prices.begin();
    SetCount(currency, 2 * price + price / 2);
    const size_t mails = Mails();
    auto buy = [&](int priceIndex, int day) { return Buy(daily->_id, priceIndex, start.AddDays(day)); };
    EXPECT_EQ(buy(static_cast<int>(daily->_prices.size()), 0), STATE_NOT_SYNC);
    EXPECT_EQ(buy(-1, 0), STATE_NOT_SYNC);
    EXPECT_EQ(buy(0, 0), STATE_SUCCESS);
    EXPECT_EQ(buy(0, 0), STATE_NOT_SYNC);
    EXPECT_EQ(buy(0, 1), STATE_SUCCESS);
    EXPECT_EQ(buy(0, 1), STATE_NOT_SYNC) << "the last purchase counts";
    EXPECT_EQ(buy(0, 2), STATE_NOT_SYNC) << "only half the price is left";
    EXPECT_EQ(Count(currency), price / 2);
    EXPECT_EQ(Mails(), mails + 2);
    EXPECT_FALSE(WithPlayer([](Player& player) { return player.All<Storage>().back().GetEndTime(); }))
        << "paid items never expire";
}

TEST_F(EventRequestsTest, TheGoldEventPaysEachCycleOnceForItsPrice) {
    game.SetTablesChecksum(2);
    auto reach = [&](int cycle, int dayOfYear) {
        GetGoldEventRewardReq request;
        request._designGoldEventId = 1;
        request._cycle = cycle;
        request._reqDayOfYear = dayOfYear;
        request._version.XML_CRC = cycle > 0 ? 2 : 1;  // the first cycle is free, so even an outdated game may claim it
        return Ask<GetGoldEventRewardAck>(request, start);
    };
    SetCount(gems, 15);
    const int64_t gold = Count(1);
    EXPECT_EQ(reach(0, 2)._result, STATE_TIME_INTERVAL_ABNORMAL);
    const int given = reach(0, 1)._resultGold;
    EXPECT_GT(given, 0);
    EXPECT_EQ(Count(1), gold + given);
    EXPECT_EQ(reach(0, 1)._result, STATE_NOT_SYNC);
    EXPECT_EQ(reach(1, 1)._data._cycle, 2);
    EXPECT_EQ(reach(2, 1)._result, STATE_NOT_SYNC);
    EXPECT_EQ(Count(gems), 5);
}

}  // namespace
