#include "base/codes/Signature.h"
#include "base/codes/TextCode.h"
#include "base/codes/UserCode.h"
#include "base/program/Settings.h"
#include "protocol/requests/AccountRecords.h"
#include "protocol/requests/ShopRecords.h"
#include "protocol/requests/StoreReceipt.h"
#include "server/state/Missions.h"
#include "support/Edit.h"
#include "support/TestFolder.h"
#include "support/server/ServerFixture.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

using enum AckParam::STATE;
using enum BuyItemAck::eIAPError;
using BuyType = DesignShopData::BuyType;

const DateTime monday(2024, 1, 1, 10);

class ShopRequestsTest : public ServerFixture {
protected:
    ShopRequestsTest() {
        Settings::Load(SourcePath("settings.txt"));
        WithPlayer([](Player& player) { player.EraseAll<Storage>(); });
        SetCount(1, 100'000);
        SetCount(2, 0);
        SetCount(12, 2000);
    }

    // Gives each request its own timestamp, or the server would take it for a repeated one.
    template <class Ack, class Req>
    Ack Ask(Req request) {
        request._time = now = now.AddMilliseconds(1);
        return client.Ask<Ack>(request);
    }
    BuyItemAck Buy(int shopId, int count = 1, BuyType type = BuyType::Item) {
        BuyItemReq request;
        request._buyType = type;
        request._shopId = shopId;
        request._buyCount = count;
        return Ask<BuyItemAck>(request);
    }
    BuyItemAck Redeem(const IAPData& proof, int claimedShopId = 0) {
        BuyItemReq request;
        request._iap = proof;
        request._shopId = claimedShopId;
        request._buyCount = 99;
        return Ask<BuyItemAck>(request);
    }
    IAPData Proof(const std::string& product, const std::string& token) const {
        const std::string data =
            Json::Write(PurchaseData{token, "order", "emberstage." + product, UserCode::GetUserCode(userId, monday)});
        return {._analyticsReceipt = data, ._analyticsSignature = Signature::Of(data, "STORE_KEY")};
    }
    int64_t InMail(int itemId) {
        int64_t count = 0;
        for (auto& mail : WithPlayer([](Player& player) { return player.All<Storage>(); }))
            if (mail._itemId == itemId) count += mail._count;
        return count;
    }

    DateTime now = monday;
};

TEST_F(ShopRequestsTest, PurchasesArePaidCountedAndMailed) {
    const auto answer = Buy(303, 3);
    ASSERT_EQ(answer._result, STATE_SUCCESS);
    EXPECT_EQ(Count(1), 100'000 - 4500);
    EXPECT_EQ(answer._recordList.at(0)._count, 3);
    EXPECT_EQ(answer._recvStorageList.at(0)._count, 30);

    EXPECT_EQ(Buy(303, 8)._result, STATE_NOT_SYNC);
    EXPECT_EQ(Buy(303, 7)._result, STATE_SUCCESS);
    now = now.Date().AddDays(1);
    const ShopRecord record = Buy(303, 10)._recordList.at(0);
    EXPECT_EQ(std::pair(record._count, record._sumCount), std::pair(10, 20));
}

TEST_F(ShopRequestsTest, RefusedPurchasesChangeNothing) {
    const struct {
        const char* what;
        int shopId, count;
        BuyType type;
        AckParam::STATE refusal;
    } cases[] = {
        {"no such product", 9999, 1, BuyType::Item, STATE_ERROR},
        {"none of it", 301, 0, BuyType::Item, STATE_ERROR},
        {"fewer than none", 301, -1, BuyType::Item, STATE_ERROR},
        {"more than at once", 301, 11, BuyType::Item, STATE_ERROR},
        {"an advertisement in place of the price", 301, 1, BuyType::Ads, STATE_ERROR},
        {"an item in place of the store", 104, 1, BuyType::Item, STATE_ERROR},
        {"the store without a proof", 104, 1, BuyType::IAP, STATE_ERROR},
        {"too expensive", 404, 7, BuyType::Item, STATE_NOT_SYNC},
        {"the second step first", 212, 1, BuyType::Item, STATE_NOT_SYNC},
        {"out of season", 122, 1, BuyType::Item, STATE_NOT_SYNC},
        {"never offered to this player", 601, 1, BuyType::Item, STATE_NOT_SYNC},
    };
    for (auto& each : cases) EXPECT_EQ(Buy(each.shopId, each.count, each.type)._result, each.refusal) << each.what;
    WithPlayer([](Player& player) { player.SetExp(1'000'000'000); });
    EXPECT_EQ(Buy(132)._result, STATE_NOT_SYNC) << "the team level is too high for it";
    EXPECT_EQ(Count(12), 2000);
    EXPECT_TRUE(Ask<GetShopRecordAck>(GetShopRecordReq())._list.empty());
}

TEST_F(ShopRequestsTest, AdvertisementsHaveACooldownAndOffersExpire) {
    EXPECT_EQ(Buy(201, 1, BuyType::Ads)._result, STATE_SUCCESS);
    EXPECT_EQ(Buy(201, 1, BuyType::Ads)._result, STATE_TIME_INTERVAL_ABNORMAL);
    now = now.AddMinutes(3);
    EXPECT_EQ(Buy(201, 1, BuyType::Ads)._result, STATE_SUCCESS);

    for (int offerId : {1, 3}) {
        const Registration begun{Registration::instantShop, offerId, now};
        WithPlayer([&](Player& player) { player.Put(Missions::KeyOf(begun), begun); });
    }
    now = now.AddHours(2);
    EXPECT_EQ(Buy(601)._result, STATE_NOT_SYNC) << "it ran for one hour";
    EXPECT_EQ(Buy(603)._result, STATE_SUCCESS);
}

TEST_F(ShopRequestsTest, SomePurchasesStayInTheMailboxAndSomeSetClientSaves) {
    EXPECT_TRUE(Buy(131)._recvStorageList.empty());
    EXPECT_TRUE(Buy(321)._recvStorageList.empty()) << "a voucher for a name";
    EXPECT_EQ(InMail(121), 10);
    SetCount(13, 160);
    EXPECT_EQ(Buy(401)._recvStorageList.size(), 1) << "a costume on its own";

    WithPlayer([](Player& player) { player.GrantExp(100'000); });  // some products need a higher level
    Edit<DesignShopCategory>(1)._value.push_back(116);
    Buy(115);
    Buy(116);
    Redeem(Proof("no_ads", "a"));
    EXPECT_NE(client.Saves().find("3=1 4=1"), std::string::npos);
    EXPECT_NE(client.Saves().find("6=1"), std::string::npos);
    EXPECT_TRUE(Redeem(Proof("pass_1", "b"))._specialMissionGroup._isPremium);
    EXPECT_TRUE(WithPlayer([](Player& player) { return player.FindPass(1)->isPremium; }));
}

TEST_F(ShopRequestsTest, AReceiptGrantsItsOwnProductOnce) {
    const IAPData proof = Proof("gems_1", "secret token");
    const auto first = Redeem(proof, 104), again = Redeem(proof);
    EXPECT_EQ(std::pair(first._error, first._shopId), std::pair(succeed, 101));
    EXPECT_EQ(std::pair(again._error, again._shopId), std::pair(duplicated, 101));
    EXPECT_TRUE(again._recvStorageList.empty());

    const std::string appReceipt =
        Util::ToBase64(Json::Write(SignedPurchase{*proof._analyticsReceipt, *proof._analyticsSignature}));
    EXPECT_EQ(Redeem({._strReceipt = appReceipt, ._clientOriginalTransactionId = "order"})._error, duplicated);
    EXPECT_EQ(InMail(12), 80);
    EXPECT_EQ(log.Count("secret"), 0);

    for (auto* token : {"b", "c"}) EXPECT_EQ(Redeem(Proof("basket", token))._error, succeed) << "beyond its limit";
}

TEST_F(ShopRequestsTest, ForgedAndForeignReceiptsGrantNothing) {
    IAPData dearer = Proof("gems_1", "a");
    dearer._analyticsReceipt = Proof("gems_4", "a")._analyticsReceipt;
    const IAPData garbage{._strReceipt = "%", ._clientOriginalTransactionId = "order"}, own = Proof("gems_1", "a");
    for (auto& proof : {dearer, garbage, IAPData(), Proof("unknown", "a")}) {
        const auto answer = Redeem(proof, 101);
        EXPECT_EQ(std::pair(answer._result, answer._error), std::pair(STATE_SUCCESS, failed));
    }
    client.Login("tansy");
    EXPECT_EQ(Redeem(own)._error, failed);
    client.Login("pim");
    EXPECT_EQ(InMail(12), 0);
    EXPECT_EQ(Redeem(own)._error, succeed) << "the owner can still redeem it";
}

TEST_F(ShopRequestsTest, ARepeatedRequestGetsTheLostResponse) {
    BuyItemReq request;
    request._iap = Proof("gems_1", "a");
    request._time = now;
    for (int i = 0; i < 2; ++i) EXPECT_EQ(client.Ask<BuyItemAck>(request)._error, succeed);
    EXPECT_EQ(InMail(12), 80);
}

// A power cut can lose whatever hasn't reached the database file itself. Once a purchase is confirmed to the store, the
// store doesn't send it again.
TEST_F(ShopRequestsTest, AReceiptIsOnDiskBeforeItIsConfirmedToTheStore) {
    TestFolder folder;
    const auto file = folder.path / "accounts.db", rest = folder.path / "after.db";
    GameServer stored(file, {});
    AddRequests(stored);
    ConnectReq login;
    login._userKey = "pim";
    const auto session = Json::Read<ConnectAck>(stored.AnswerAsTester("Connect", {Json::Write(login), ""}));
    userId = session._User._id;

    // The first receipt was granted by a server that died right after its commit.
    stored.GetDatabase().Run("INSERT INTO receipts VALUES (?, 101)", Util::sha256_hash("b"));
    for (auto [token, outcome] : {std::pair{"b", duplicated}, {"a", succeed}}) {
        BuyItemReq request;
        request._iap = Proof("gems_1", token);
        const auto answer = stored.AnswerAsTester("BuyItem", {Json::Write(request), session._requestKey});
        EXPECT_EQ(Json::Read<BuyItemAck>(answer)._error, outcome);
        std::filesystem::copy_file(file, rest, std::filesystem::copy_options::overwrite_existing);
        EXPECT_TRUE(Database(rest).First<int>("SELECT 1 FROM receipts WHERE hash = ?", Util::sha256_hash(token)))
            << token;
    }
}

// The grant fails after the receipt was recorded, as if the server had died there.
TEST_F(ShopRequestsTest, AFailedGrantLeavesTheReceiptValid) {
    game.GetDatabase().Run("CREATE TRIGGER broken BEFORE INSERT ON records BEGIN SELECT RAISE(ABORT, 'no'); END");
    EXPECT_NE(Redeem(Proof("gems_1", "a"))._result, STATE_SUCCESS);
    game.GetDatabase().Run("DROP TRIGGER broken");
    EXPECT_EQ(Redeem(Proof("gems_1", "a"))._error, succeed);
    EXPECT_EQ(InMail(12), 80);
}

TEST_F(ShopRequestsTest, AMonthlyPackagePaysEachOfItsDaysOnce) {
    auto days = [&] { return Ask<GetShopMonthlyAck>(GetShopMonthlyReq()); };
    EXPECT_EQ(Buy(117)._monthlyList.at(0)._endTime, DateTime(2024, 1, 31));
    EXPECT_EQ(InMail(31), 60 + 10);
    EXPECT_FALSE(days()._isReward);

    now = now.AddDays(2);
    EXPECT_TRUE(days()._isReward);
    EXPECT_EQ(InMail(31), 60 + 30);

    constexpr int all = 60 + 27 * 10 + 3 * 40;
    Buy(117);
    EXPECT_EQ(InMail(31), all + 70) << "the rest of the old one came first";
    now = now.AddDays(45);
    EXPECT_TRUE(days()._list.empty());
    EXPECT_EQ(InMail(31), 2 * all);
}

}  // namespace
