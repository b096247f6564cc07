#include "rules/GachaOffers.h"

#include <gtest/gtest.h>

#include "base/time/Clock.h"
#include "base/time/GameClock.h"
#include "protocol/gacha/GachaBonusRecord.h"
#include "rules/GachaChances.h"

namespace {

using enum DesignShopData::LimitedType;

class GachaOffersTest : public testing::Test {
protected:
    GachaOffersTest() { SetNow({2024, 3, 15}); }
    ~GachaOffersTest() override { Clock::Release(); }

    static void SetNow(DateTime now) { Clock::Hold(now - TimeSpan::FromMinutes(9 * 60)); }
    Shared<GachaGroup> AddStep(int step, int64_t pulls) {
        auto group = MakeShared<GachaGroup>();
        group->_idx = group->_step = step;
        group->_stepGroup = 1;
        group->_stepCompleteValue = pulls;
        group->_endTime = DateTime(2025, 1, 1);
        offers.SetGachaGroupList({group});
        return group;
    }

    GachaOffers offers;
};

GachaData Entry(int id, int seed, int count = 1) {
    GachaData entry;
    entry._characterId = id;
    entry._characterSeed = seed;
    entry._count = count;
    return entry;
}

}  // namespace

TEST_F(GachaOffersTest, OnlyOneStepOfAChainIsOnSaleAndTheLastOneStays) {
    const auto first = AddStep(1, 10), second = AddStep(2, 5);
    offers.SetGachaRecord({._gachaGroupIdx = 1, ._stepCount = 9});
    EXPECT_EQ(offers.GetActiveGachaList(), GachaOffers::Groups{first});
    EXPECT_EQ(offers.PullsToNextStep(*first), 1);

    offers.SetGachaRecordList({{._gachaGroupIdx = 1, ._stepCount = 10}, {._gachaGroupIdx = 2, ._stepCount = 5}});
    EXPECT_EQ(offers.GetActiveGachaList(), GachaOffers::Groups{second});
    EXPECT_EQ(offers.PullsToNextStep(*second), std::nullopt);
    SetNow(second->_endTime);
    EXPECT_TRUE(offers.GetActiveGachaList().empty());

    first->_stepCompleteValue = 0;
    EXPECT_EQ(offers.GetCurrentStep(2), first);
}

TEST_F(GachaOffersTest, CountsResetAfterTheirPeriod) {
    const GachaRecord friday{._stepCount = 4, ._stepLimitChangeTime = DateTime(2024, 3, 15), ._accumBuyCount = 6};
    const struct {
        DesignShopData::LimitedType period;
        DateTime now;
        int steps, bought;
    } cases[] = {{Day, {2024, 3, 15}, 4, 6},   {Day, {2024, 3, 16}, 0, 0},   {Week, {2024, 3, 17}, 4, 6},
                 {Week, {2024, 3, 18}, 0, 6},  {Month, {2024, 3, 31}, 4, 6}, {Month, {2024, 4, 1}, 0, 6},
                 {Account, {2030, 1, 1}, 4, 6}};
    for (auto& [period, now, steps, bought] : cases) {
        GachaGroup group;
        group._limitedType = period;
        SetNow(now);
        EXPECT_EQ(std::pair(friday.GetStepCount(group), friday.GetBuyCount(group)), std::pair(steps, bought));
    }
}

TEST_F(GachaOffersTest, ChancesAreRoundedDownAndEqualResultsShareALine) {
    GachaGroup group;
    group._gachaDataList = {Entry(7, 20), Entry(5, 29), Entry(7, 9, 10), Entry(7, 42)};
    group._lastGachaDataList = {Entry(5, 2), Entry(3, 1)};
    std::vector<std::tuple<int, int64_t, int64_t>> lines;
    for (auto& line : GachaChances::Of(group)) lines.emplace_back(line._id, *line._chance, *line._lastChance);
    EXPECT_EQ(lines, (decltype(lines){{5, 29'000, 66'666}, {7, 62'000, 0}, {7, 9'000, 0}, {3, 0, 33'333}}));

    group._lastGachaDataList.clear();
    EXPECT_EQ(GachaChances::Of(group).front()._lastChance, std::nullopt);
}

TEST_F(GachaOffersTest, ThePreSalePriceFollowsFromTheDiscount) {
    GachaGroup group;
    group._gachaType = GachaGroup::eSale;
    group._price = 800;
    for (auto [percent, before] : {std::pair(30, 1142), {0, 800}, {100, 800}}) {
        group._salePercent = percent;
        EXPECT_EQ(group.GetPreSalePrice(), before);
        EXPECT_EQ(group.IsGachaType(GachaGroup::eSale), percent > 0);
    }
}

TEST_F(GachaOffersTest, BonusRewardsComeInOrderAndStartOverWhenUsedUp) {
    GachaGroup group;
    group._bonusRewardPoint = {10, 30, 50};
    group._bonusRewardCount = {0, 0, 2};
    group._bonusResetCount = 3;
    GachaBonusRecord record;
    record.AddBonusPoint(150, group);
    std::vector<int64_t> given;
    while (record.GetBonusGacha(group)) given.push_back(record._bonusRewardPoint);
    EXPECT_EQ(given, (std::vector<int64_t>{10, 30, 50, 60, 80, 100, 110, 130}));
    EXPECT_EQ(record._bonusPoint, 150);

    record.ResetBonusCount(group);
    EXPECT_EQ(record._bonusPoint, 0);
    EXPECT_FALSE(record.IsEnd(group));
    EXPECT_FALSE(record.GetBonusGacha(GachaGroup()));
}
