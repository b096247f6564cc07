#include <gtest/gtest.h>

#include "protocol/requests/EventRecords.h"

namespace {

using Kind = EventHead::eventType;

const DateTime today(2024, 3, 7);

TEST(EventRulesTest, ARewardIsClaimableIfThePlayerWasOnlineDuringItsHours) {
    EventAccessData row;
    row._startTime = today.AddHours(12);
    row._endTime = today.AddHours(13);
    EventAccessUserData claims;
    auto calc = [&](double since, double now) {
        return row.Calc(Kind::access, 0, claims, today.AddHours(since), today.AddHours(now));
    };
    EXPECT_FALSE(calc(12, 12).IsClaimable()) << "the server hasn't reported the player's claims yet";
    claims._eventIdx = 1;
    EXPECT_FALSE(calc(11, 11.9).IsClaimable());
    EXPECT_TRUE(calc(11.5, 12).IsClaimable());
    EXPECT_TRUE(calc(11, 14).IsClaimable());
    EXPECT_TRUE(calc(13, 14).IsClaimable());
    EXPECT_EQ(calc(13.5, 14)._remainSeconds, -1);
}

TEST(EventRulesTest, LastYearsClaimDoesNotCountForToday) {
    EventAccessData row;
    EventAccessUserData claims;
    claims._list = {{row._idx, DateTime(2022, 3, 7, 9)}};
    for (auto kind : {Kind::accessKeep, Kind::accessKeep2}) {
        EXPECT_TRUE(row.Calc(kind, 0, claims, {}, DateTime(2023, 3, 7, 10)).IsClaimable());
        EXPECT_FALSE(row.Calc(kind, 0, claims, {}, DateTime(2022, 3, 7, 10)).IsClaimable());
    }
}

TEST(EventRulesTest, OnlyStampedDaysCountTowardsAFullCard) {
    EventLoginUserData card;
    card._listData = {{0, true}, {1, true, true}, {2, true}, {3, false}};
    EXPECT_EQ(EventLoginData::GetLoginEventSuccessCount(card), 2);
}

TEST(EventRulesTest, ASoldOutBoxReturnsWithTheNextDayWeekOrMonth) {
    using enum EventRandomBoxData::LIMITED_TYPE;
    const struct {
        EventRandomBoxData::LIMITED_TYPE limit;
        DateTime bought, back;
    } cases[] = {
        {Dailiy, today, today.AddDays(1)},      {Weekly, {2024, 3, 10, 23, 59}, {2024, 3, 11}},
        {Weekly, {2024, 12, 30}, {2025, 1, 6}}, {Monthly, {2024, 1, 31, 12}, {2024, 2, 1}},
        {Monthly, {2024, 12, 1}, {2025, 1, 1}}, {Unlimited, today, DateTime::MinValue},
        {Account, today, DateTime::MaxValue},   {EventRandomBoxData::LIMITED_TYPE{7}, today, DateTime::MaxValue},
    };
    for (auto& [limit, bought, back] : cases) {
        EventRandomBoxData box;
        box._limitedType = limit;
        EventRandomBoxUserData purchases;
        EXPECT_FALSE(box.IsSoldOut(purchases, bought));
        purchases._list = {{box._idx, bought}};
        EXPECT_EQ(box.OnSaleFrom(purchases), back) << bought.ToString();
    }
}

TEST(EventRulesTest, ALoginStreakIsCountedFromItsStart) {
    EventLoginData card;
    card._type = EventLoginData::EVENT_TYPE::SuccessiveDay;
    EventLoginUserData run;
    EXPECT_EQ(card.GetLoginEventToday(run, today), 1);
    run._eventIdx = 1;
    run._loginEventStartTime = today.AddDays(-3).AddHours(23);
    EXPECT_EQ(card.GetLoginEventToday(run, today), 4);
}

}  // namespace
