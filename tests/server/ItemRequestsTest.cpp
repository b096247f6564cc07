#include "protocol/requests/CollectionRecords.h"
#include "protocol/requests/ItemRecords.h"
#include "support/server/ServerFixture.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCollection.h"
#include "tables/shop/DesignItem.h"

namespace {

enum ItemId { coins = 1, gems = 2, key = 54, varnish = 125, brick = 151, sketchOfIlse = 200105 };
enum Hero { maren = 101, pim = 103, ilse = 105 };

class ItemRequests : public ServerFixture {
protected:
    AckParam::STATE Sell(std::vector<int> itemIds, std::vector<int64_t> counts) {
        SellItemReq request;
        request._itemIds = std::move(itemIds);
        request._itemCounts = std::move(counts);
        return client.Ask<SellItemAck>(request)._result;
    }
    AckParam::STATE Use(int itemId) {
        UseItemReq request;
        request._itemId = itemId;
        return client.Ask<UseItemAck>(request)._result;
    }
    std::vector<int> EnterInBook(std::vector<int> heroes) {
        RewardBookCharacterReq request;
        request._characterId = std::move(heroes);
        return client.Ask<RewardBookCharacterAck>(request)._characterId;
    }
    AckParam::STATE Collect(int collectionId) {
        RewardCollectionReq request;
        request._collectionId = collectionId;
        return client.Ask<RewardCollectionAck>(request)._result;
    }
};

}  // namespace

TEST_F(ItemRequests, ASaleSucceedsCompletelyOrNotAtAll) {
    SetCount(coins, 0);
    SetCount(brick, 7);
    SetCount(varnish, 1);
    SetCount(key, 2);
    EXPECT_EQ(Sell({brick, varnish}, {3, 2}), AckParam::STATE_NOT_ENOUGH);
    EXPECT_EQ(Sell({brick, brick}, {1, 1}), AckParam::STATE_ERROR);
    EXPECT_EQ(Sell({brick, varnish}, {1}), AckParam::STATE_ERROR);
    EXPECT_EQ(Sell({brick}, {-1}), AckParam::STATE_ERROR);
    EXPECT_EQ(Sell({gems}, {1}), AckParam::STATE_ERROR);
    EXPECT_EQ(Sell({987654}, {1}), AckParam::STATE_ERROR);
    EXPECT_EQ(Count(brick), 7);

    EXPECT_EQ(Sell({brick, key, varnish}, {3, 2, 1}), AckParam::STATE_SUCCESS);
    EXPECT_EQ(Count(coins), 3 * 30 + 150);
    EXPECT_EQ(Count(brick), 4);
    EXPECT_EQ(Count(key), 2);  // can't be sold
}

TEST_F(ItemRequests, SketchesTurnIntoTheirHeroOnlyOnce) {
    const int needed = TableManager::Get<DesignItem>().GetData(sketchOfIlse)->_useFunctionCondition;
    SetCount(sketchOfIlse, needed - 1);
    EXPECT_EQ(Use(sketchOfIlse), AckParam::STATE_NOT_ENOUGH);
    EXPECT_EQ(Use(brick), AckParam::STATE_ERROR);
    SetCount(sketchOfIlse, needed + 35);
    EXPECT_EQ(Use(sketchOfIlse), AckParam::STATE_SUCCESS);
    EXPECT_EQ(Use(sketchOfIlse), AckParam::STATE_NOT_SYNC);
    EXPECT_EQ(Count(sketchOfIlse), 35);
    EXPECT_TRUE(WithPlayer([](Player& player) { return player.Has<Character>(ilse); }));
}

TEST_F(ItemRequests, TheBookPaysOnceForEachOwnedHero) {
    const int64_t before = Count(gems);
    EXPECT_EQ(EnterInBook({maren, ilse, maren, 9999}), std::vector<int>{maren});
    const int64_t after = Count(gems);
    EXPECT_GT(after, before);
    EXPECT_EQ(EnterInBook({maren}), std::vector<int>{});
    EXPECT_EQ(Count(gems), after);
    EXPECT_EQ(client.Ask<GetBookCharacterAck>(GetBookCharacterReq())._list, std::vector<int>{maren});
}

TEST_F(ItemRequests, ACompleteCollectionPaysOnce) {
    SetCount(gems, 0);
    EXPECT_EQ(Collect(1), AckParam::STATE_NOT_SYNC);
    EXPECT_EQ(Collect(9999), AckParam::STATE_ERROR);
    WithPlayer([](Player& player) { player.GrantCharacter(pim); });
    EXPECT_EQ(Collect(1), AckParam::STATE_SUCCESS);
    EXPECT_EQ(Collect(1), AckParam::STATE_NOT_SYNC);
    EXPECT_EQ(Count(gems), TableManager::Get<DesignCollection>().GetData(1)->_rewardItemValue.at(0));
    EXPECT_EQ(client.Ask<GetCollectionAck>(GetCollectionReq())._collectionList, std::vector<int>{1});
}
