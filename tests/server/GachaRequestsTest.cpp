#include <cmath>
#include <set>

#include "base/numbers/Random.h"
#include "protocol/gacha/GachaBonusRecord.h"
#include "protocol/requests/GachaRecords.h"
#include "rules/GachaChances.h"
#include "support/server/ServerFixture.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using enum AckParam::STATE;

constexpr int gold = 1, gems = 12, freeGems = 2, tokens = 41, tickets = 61;
enum Offer { evening = 1, boxes, gala, sketches, matinee, trunk, actOne, actTwo };

class GachaRequestsTest : public ServerFixture {
protected:
    GachaRequestsTest() {
        SetCount(gold, 1'000'000);
        SetCount(gems, 10'000);
        SetCount(freeGems, 0);
    }

    GachaCharacterAck Pull(int offer, int count, const std::function<void(GachaCharacterReq&)>& change = {}) {
        GachaCharacterReq request;
        request._gachaIdx = offer;
        request._buyCount = count;
        request._reqStep = offer >= actOne ? offer - actOne + 1 : 0;
        request._time = now = now.AddSeconds(1);
        if (change) change(request);
        return client.Ask<GachaCharacterAck>(request);
    }
    static void Free(GachaCharacterReq& request) { request._isFree = true; }
    static auto Tickets(int pulls) {
        return [=](GachaCharacterReq& request) { request._isItem = true, request._isItemCount = pulls; };
    }

    DateTime now{2024, 1, 2};
};

}  // namespace

TEST_F(GachaRequestsTest, AHundredThousandPullsMatchTheShownChances) {
    constexpr int purchases = 10'000;
    Util::SetRandomSeed(7);
    const auto offers = client.Ask<GetGachaListAck>(GetGachaListReq())._list;
    ASSERT_GE(offers.size(), 9u);
    for (auto& offer : offers) {
        std::map<std::tuple<int, int, int>, int> early, tenth;  // by kind, id and amount
        for (int purchase = 0; purchase < purchases; ++purchase)
            for (int pull = 1; auto* entry : GachaChances::Draw(*offer, 10))
                ++(pull++ == 10 ? tenth : early)[{static_cast<int>(entry->_type), entry->_characterId, entry->_count}];

        auto expectNear = [&](int drawn, int64_t shown, double pulls) {
            const double chance = static_cast<double>(shown) / 100'000;
            EXPECT_NEAR(drawn, pulls * chance, 4.5 * std::sqrt(pulls * chance * (1 - chance))) << offer->_idx;
        };
        int64_t sum = 0;
        for (auto& line : GachaChances::Of(*offer)) {
            const std::tuple<int, int, int> key{static_cast<int>(line._type), line._id, line._count};
            expectNear(early[key], line._chance.value(), 9 * purchases);
            expectNear(tenth[key], line._lastChance.value(), purchases);
            sum += *line._chance;
        }
        EXPECT_NEAR(sum, 100'000, 12);
    }
}

TEST_F(GachaRequestsTest, TicketsAreSpentFirstAndGemsPayTheRest) {
    SetCount(tickets, 5);
    EXPECT_EQ(Pull(evening, 10, Tickets(4))._chars.size(), 10u);
    EXPECT_EQ(std::pair(Count(tickets), Count(gems)), std::pair(1L, 10'000L - 6 * 30));
    EXPECT_EQ(Pull(evening, 1, Tickets(0))._result, STATE_SUCCESS);
    EXPECT_EQ(std::pair(Count(tickets), Count(gems)), std::pair(0L, 10'000L - 6 * 30));
}

TEST_F(GachaRequestsTest, TheFreePullComesOnceADayRegardlessOfPaidPulls) {
    EXPECT_EQ(Pull(evening, 1)._result, STATE_SUCCESS);
    EXPECT_EQ(Pull(evening, 10, Free)._result, STATE_NOT_SYNC);
    EXPECT_EQ(Pull(evening, 1, Free)._result, STATE_SUCCESS);
    now = now.AddDays(1).AddSeconds(-10);
    EXPECT_EQ(Pull(evening, 1, Free)._result, STATE_INVALID_TIME_NOT_YET);
    EXPECT_EQ(Pull(evening, 1)._result, STATE_SUCCESS);
    now = now.AddSeconds(10);
    EXPECT_EQ(Pull(evening, 1, Free)._result, STATE_SUCCESS);
    EXPECT_EQ(Count(gems), 10'000 - 2 * 30);
}

TEST_F(GachaRequestsTest, TheFirstPullOfTheEveningOfferIsAHero) {
    auto isHero = [](const GachaCharacterAck& answer) {
        return answer._chars.at(0)->_level != GachaCharacterAck::piecesLevel;
    };
    int later = 0;
    for (int player = 0; player < 15; ++player) {
        WithPlayer([](Player& player) { player.Erase<GachaBonusRecord>(1); });
        EXPECT_TRUE(isHero(Pull(evening, 1)));
        later += isHero(Pull(evening, 1));
    }
    EXPECT_LT(later, 15);
}

TEST_F(GachaRequestsTest, RefusedPullsCostNothingAndDoNotEndTheSession) {
    SetCount(tickets, 3);
    SetCount(gems, 200);
    EXPECT_EQ(Pull(boxes, 1, Free)._result, STATE_INVALID_TIME_NOT_YET);
    for (auto& refused :
         {Pull(99, 1), Pull(evening, 0), Pull(evening, -1), Pull(trunk, 11), Pull(matinee, 1), Pull(actTwo, 1),
          Pull(evening, 10), Pull(evening, 10, Tickets(3)), Pull(evening, 10, Tickets(4)), Pull(trunk, 1, Tickets(1)),
          Pull(evening, 1, [](auto& pull) { pull._gachaChangeId = 1; })})
        EXPECT_EQ(refused._result, STATE_NOT_SYNC);
    now = DateTime(2100, 1, 1);
    EXPECT_EQ(Pull(evening, 1)._result, STATE_NOT_SYNC) << "it has ended";
    now = DateTime(2000, 1, 1);
    EXPECT_EQ(Pull(evening, 1)._result, STATE_INVALID_TIME_NOT_YET);
    EXPECT_EQ(std::pair(Count(tickets), Count(gems)), std::pair(3L, 200L));
}

TEST_F(GachaRequestsTest, LimitsAndStepsCountEveryPull) {
    const auto offers = client.Ask<GetGachaListAck>(GetGachaListReq())._list;
    const int limit =
        (*std::ranges::find(offers, static_cast<int>(sketches), [](auto& offer) { return offer->_idx; }))->_limitCount;
    ASSERT_GT(limit, 10);
    for (int count : {10, limit - 11}) EXPECT_EQ(Pull(sketches, count)._result, STATE_SUCCESS);
    EXPECT_EQ(Pull(sketches, 2)._result, STATE_NOT_SYNC);
    now = now.AddDays(1);
    EXPECT_EQ(Pull(sketches, 2)._gachaRecord._accumBuyCount, 2);

    for (int count : {9, 1}) EXPECT_EQ(Pull(actOne, count)._result, STATE_SUCCESS);
    EXPECT_EQ(Pull(actOne, 1)._result, STATE_NOT_SYNC);
    EXPECT_EQ(Pull(actTwo, 1)._result, STATE_SUCCESS);
}

TEST_F(GachaRequestsTest, EachPullGivesOneResultAndTheTotalsMatchWhatIsStored) {
    std::set<int> owned;
    std::map<int, int64_t> given, told;
    for (auto& character : WithPlayer([](Player& player) { return player.All<Character>(); }))
        owned.insert(character._designId);
    for (int id = 200101; id <= 200112; ++id) given[id] = Count(id);

    for (int offer : {evening, evening, sketches, evening}) {
        const auto answer = Pull(offer, 10);
        ASSERT_EQ(answer._chars.size(), 10u);
        for (auto& result : answer._chars) {
            if (result->_level == GachaCharacterAck::piecesLevel) {
                given[result->_designId] += result->_count;
            } else if (owned.insert(result->_designId).second) {
                EXPECT_EQ(result->_level, 1);
            } else {
                EXPECT_EQ(result->_level, GachaCharacterAck::ownedLevel);
                const auto reward = result->GetDesignCharacter()->GetRewardList().front();
                given[reward._itemId] += reward._count;
            }
        }
        for (auto& list : {answer._items, answer._existRewardItems})
            for (auto& item : list) told[item->_designId] = item->_count;
    }
    for (auto [id, count] : given) EXPECT_EQ(Count(id), count) << id;
    for (auto [id, count] : told) EXPECT_EQ(Count(id), count) << id;

    const auto items = Pull(trunk, 10);
    ASSERT_EQ(items._existPieceItems.size(), 10u);
    for (auto& item : items._existPieceItems) EXPECT_GE(item->_gachaEffectGrade, 1);
    EXPECT_FALSE(items._items.empty());
}

TEST_F(GachaRequestsTest, BonusRewardsRepeatAndEventRewardsComeByMail) {
    std::vector<int> rewards;
    for (int count : {7, 10, 10, 10, 10, 3})
        for (auto& reward : Pull(boxes, count)._additionalRewardItem) rewards.push_back(reward._itemId);
    EXPECT_EQ(rewards, (std::vector{124, 62, 200106, 124}));
    EXPECT_EQ(Count(124), 20);

    EXPECT_EQ(Pull(gala, 10)._additionalReward.value()._buyCount, 60);  // both offers share the count
    const auto mail = WithPlayer([](Player& player) { return player.All<Storage>().back(); });
    EXPECT_EQ(std::pair(mail._itemId, mail._count), std::pair(tokens, 20L));
    EXPECT_EQ(Count(tokens), 0);
}
