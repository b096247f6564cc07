#include "base/time/GameClock.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/MailSet.h"
#include "client/mail/PopupMailGetAll.h"
#include "client/mail/StorageManager.h"
#include "client/player/progress/StageManager.h"
#include "client/rewards/PopupAccessreward.h"
#include "rules/IdleGold.h"
#include "support/client/ContentFixture.h"

namespace {

class MailTest : public ContentFixture {};

TEST_F(MailTest, TheNewMarkDependsOnWhatThePlayerHasRead) {
    constexpr auto normal = Storage::eType::NormalStorage;
    StorageManager mail;
    Global::Instance()._User._id = 7;
    mail.GetStorage(normal).SetLastIndex(9);
    EXPECT_TRUE(mail.isNewAll());
    mail.GetStorage(normal).SetList({{._idx = 4}, {._idx = 3}});
    mail.SetReadIndex(normal);
    mail.GetStorage(normal).SetLastIndex(9);
    EXPECT_FALSE(mail.isNewAll()) << "an older list doesn't lower the last index read";

    Global::Instance()._User._id = 8;
    EXPECT_TRUE(mail.isNewAll());
    mail.ClearStorage();
    EXPECT_FALSE(mail.isNewAll());
}

TEST_F(MailTest, TheTimeLeftIsShownInItsLargestUnit) {
    const DateTime start(2024, 1, 1);
    const std::tuple<int16_t, double, const char*> cases[] = {{0, 900, "No time limit"},
                                                              {50, 1, "2 days left"},
                                                              {5, 1.5, "3 h left"},
                                                              {5, 4.5, "30 min left"},
                                                              {5, 4.995, "1 min left"}};
    for (auto [hours, age, text] : cases)
        EXPECT_EQ(MailSet::GetPeriodText({._createTime = start, ._remainHour = hours}, start.AddHours(age)), text);
}

TEST_F(MailTest, TheWelcomeWindowShowsIdleGoldAndStaysOpenWithoutAnAdvertisement) {
    Global::Instance()._User._createTime = Util::GetCurrentTime().AddHours(-2);
    PopupManager::Instance().Show<PopupAccessreward>()->InitPopup();
    Play(fmt::format("run 30\nexpect text IconPosition/**/Count \"{}\"",
                     IdleGold::GoldOf(120, StageManager::Instance())));
    Play("picture Accessreward\ntap UpGrade\ntap Background/Yes");
    EXPECT_TRUE(PopupManager::Instance().IsOpenPopup<PopupAccessreward>());
    Play("tap Accessreward/Yes");
    EXPECT_FALSE(PopupManager::Instance().IsOpenPopup<PopupAccessreward>());
}

TEST_F(MailTest, AListOfManyRewardsStartsAtTheFirst) {
    std::vector<ItemReward> rewards;
    for (int count = 1; count <= 22; ++count) rewards.push_back({121, count});
    PopupManager::Instance().Show<PopupMailGetAll>()->InitPopup(rewards);
    Play("run 60\npicture MailGetAll-many\nscroll to Grid/ItemCard#22");
}

}  // namespace
