#include "protocol/owned/Skin.h"
#include "protocol/requests/AdsRecords.h"
#include "protocol/requests/MailRecords.h"
#include "protocol/requests/TestRecords.h"
#include "server/state/StoredRecords.h"
#include "support/server/ServerFixture.h"
#include "tables/TableManager.h"

namespace {

using enum AckParam::STATE;

class MailRequestsTest : public ServerFixture {
protected:
    Storage Send(int itemId, int64_t count) {
        return WithPlayer([=](Player& player) { return player.Mail({{itemId, count}}, MailRow::Reward).at(0); });
    }
    RecvStorageAck Receive(std::vector<Storage> mails, std::optional<std::string> name = {}, DateTime time = {}) {
        RecvStorageReq request;
        request._listData = std::move(mails);
        request._userName = std::move(name);
        request._time = time;
        return client.Ask<RecvStorageAck>(request);
    }
    std::vector<Storage> Box() { return client.Ask<GetStorageAck>(GetStorageReq())._listData; }

    PlayAdsRewardTimeAck Watch(AdsRewardType type, DateTime time, DateTime popupOpenTime = {}) {
        PlayAdsRewardTimeReq request;
        request._adsRewardType = type;
        request._time = time;
        request._popupOpenTime = popupOpenTime;
        return client.Ask<PlayAdsRewardTimeAck>(request);
    }

    const DateTime start{2024, 1, 1};
};

TEST_F(MailRequestsTest, AMailGivesItsStoredContentOnceWhateverTheClaimSays) {
    const int64_t gold = Count(1);
    Storage mail = Send(1, 500);
    EXPECT_EQ(Box().front()._idx, mail._idx) << "the newest first";
    EXPECT_EQ(client.Ask<GetLastStorageAck>(GetLastStorageReq())._normalStorageLastIdx, mail._idx);

    mail._count = 1'000'000;
    EXPECT_EQ(Receive({mail, mail, {._idx = 777, ._itemId = 1, ._count = 5}})._rewardList.size(), 1u);
    EXPECT_TRUE(Receive({mail})._rewardList.empty());
    EXPECT_EQ(Count(1), gold + 500);

    mail = Send(1, 500);
    EXPECT_TRUE(Receive({mail}, {}, start.AddDays(32))._rewardList.empty()) << "it has expired";
    EXPECT_EQ(Count(1), gold + 500);
    EXPECT_EQ(Receive({mail}, {}, start.AddDays(30.5))._rewardList.size(), 1u) << "it was there when the box opened";
    EXPECT_EQ(Count(1), gold + 1000);

    const size_t mails = Box().size();
    mail = Send(1, 500);
    mail._itemId = 999'999;
    WithPlayer([&](Player& player) { player.Put(mail._idx, mail); });
    EXPECT_TRUE(Receive({mail})._rewardList.empty());
    EXPECT_EQ(Box().size(), mails) << "mails with items that no longer exist are removed";
}

TEST_F(MailRequestsTest, AVoucherIsClaimedAloneAndKeptIfTheNameIsRefused) {
    const Storage name = Send(81, 1), skin = Send(1301, 1), gold = Send(1, 5);
    const size_t mails = Box().size();
    EXPECT_EQ(Receive({gold, skin})._result, STATE_ERROR);
    EXPECT_EQ(Receive({name}, "W")._result, STATE_USERNAME_IMPOSSIBLE_LENGTH);
    EXPECT_EQ(Receive({name})._result, STATE_USERNAME_IMPOSSIBLE_LENGTH);
    EXPECT_EQ(Box().size(), mails);

    EXPECT_EQ(Receive({name}, "Wren")._User._name, "Wren");
    EXPECT_EQ(Receive({Send(81, 1)}, "Wren")._result, STATE_USERNAME_EXIST) << "the player already has that name";
    EXPECT_EQ(Box().size(), mails);
    EXPECT_EQ(Receive({Box().front()}, "wren")._result, STATE_SUCCESS);
    Receive({skin}, {}, start.AddDays(31));  // expired while the player was looking at it
    EXPECT_EQ(WithPlayer([](Player& player) { return player.All<Skin>().size(); }), 1u);
    EXPECT_EQ(Box().size(), mails - 2);
    EXPECT_TRUE(Receive({Send(1301, 1)})._rewardList.empty()) << "the player already has that costume";
    EXPECT_EQ(Box().size(), mails - 2);
}

TEST_F(MailRequestsTest, AFullMailboxIsSentPageByPage) {
    const auto before = Box();
    std::vector<Storage> mails;
    for (size_t count = 0; count <= GameServer::maxEntries; ++count) mails.push_back(Send(1, 1));
    auto page = Box();
    ASSERT_EQ(page.size(), GameServer::maxEntries);
    EXPECT_EQ(page.front()._idx, mails.back()._idx);
    EXPECT_EQ(Receive(page)._rewardList.size(), page.size());
    page = Box();
    ASSERT_EQ(page.size(), before.size() + 1);
    EXPECT_EQ(page.front()._idx, mails.front()._idx);

    for (auto& mail : mails) mail = Send(1, 1);
    WithPlayer([&](Player& player) {
        for (auto& mail : mails) mail._createTime = start.AddDays(-3000), player.Put(mail._idx, mail);
        mails[0]._createTime = start.AddDays(-3700), player.Put(mails[0]._idx, mails[0]);
        player.Put(mails.back()._idx, Storage{mails.back()._idx, 1, 1});
    });
    EXPECT_EQ(Box().size(), page.size() + 1) << "a page of expired mails doesn't hide older ones that are still valid";
    EXPECT_EQ(WithPlayer([](Player& player) { return player.All<Storage>().size(); }), page.size() + mails.size() - 1)
        << "they are kept for ten years";
}

TEST_F(MailRequestsTest, IdleGoldIsPaidUpToTheMomentItsWindowOpened) {
    auto claim = [&](DateTime time, DateTime popupOpenTime) {
        const int64_t before = Count(1);
        LoginRewardReq request;
        request._time = time;
        request._popupOpenTime = popupOpenTime;
        client.Ask<LoginRewardAck>(request);
        return Count(1) - before;
    };
    const int perMinute = TableManager::GameConfig("ads_logingoldbonusdefault", 1);
    EXPECT_EQ(claim(start.AddMinutes(30), start.AddMinutes(20.5)), 20 * perMinute);
    EXPECT_EQ(claim(start.AddMinutes(30.5), start.AddMinutes(20.5)), 0) << "sent again";
    EXPECT_EQ(claim(start.AddMinutes(40), start.AddDays(9)), 19 * perMinute)
        << "a future moment doesn't count, and no time was lost while the window was open";
    const DateTime later = start.AddDays(2);
    EXPECT_EQ(Watch(AdsRewardType::loginBonus, later, later)._rewardList.at(0)._count, 2 * 480 * perMinute);
    EXPECT_TRUE(Watch(AdsRewardType::loginBonus, later.AddSeconds(1), later)._rewardList.empty());
}

TEST_F(MailRequestsTest, FreeGemsHaveACooldownAndADailyLimit) {
    const int64_t gems = Count(2);
    EXPECT_EQ(Watch(AdsRewardType::world, start.AddHours(1))._result, STATE_SUCCESS);
    EXPECT_EQ(Watch(AdsRewardType::world, start.AddHours(1.02))._result, STATE_NOT_SYNC);
    for (int hour = 2; hour <= 5; ++hour) Watch(AdsRewardType::world, start.AddHours(hour));
    EXPECT_NE(client.Saves().find("500=5"), std::string::npos);
    client.Save(ClientSave::AdsWorldCount, "0");
    EXPECT_EQ(Watch(AdsRewardType::world, start.AddHours(6))._result, STATE_NOT_SYNC);
    EXPECT_EQ(Watch(AdsRewardType::world, start.AddHours(24))._result, STATE_SUCCESS);
    EXPECT_EQ(Count(2), gems + 60);
    EXPECT_EQ(Watch(AdsRewardType::shopItem, start.AddHours(30))._result, STATE_ERROR);
}

TEST_F(MailRequestsTest, AnAdvertisementPaysOnlyForSpeedAndAutoPlay) {
    PlayAdsRewardTimeReq request;
    request._adsRewardType = AdsRewardType::battleItem;
    for (auto [itemId, result] : {std::pair{51, STATE_SUCCESS}, {1, STATE_NOT_SYNC}, {-1, STATE_ERROR}}) {
        request._useItemId = itemId;
        EXPECT_EQ(client.Ask<PlayAdsRewardTimeAck>(request)._result, result) << itemId;
    }
}

TEST_F(MailRequestsTest, AnAdvertisementRaisesTheRelicOfTheLastWinOnce) {
    TestClearStageReq clear;
    clear._worldId = clear._stage = clear._relicGrade = 1;
    client.Ask<TestClearStageAck>(clear);
    EXPECT_EQ(Watch(AdsRewardType::relicGradeUp, start.AddHours(1))._result, STATE_NOT_SYNC);
    WithPlayer([](Player& player) { player.Put(0, RelicOfLastWin{1}); });
    EXPECT_EQ(Watch(AdsRewardType::relicGradeUp, start.AddHours(2))._stage._relicGrade, 2);
    EXPECT_EQ(WithPlayer([](Player& player) { return player.Find<Stage>(1)->_relicGrade; }), 2);
    EXPECT_EQ(Watch(AdsRewardType::relicGradeUp, start.AddHours(3))._result, STATE_NOT_SYNC);
}

}  // namespace
