#include "client/mail/MailSet.h"
#include "client/mail/StorageManager.h"
#include "support/client/ContentFixture.h"

namespace {

class MailTest : public ContentFixture {};

TEST_F(MailTest, TheMarkFollowsWhatEachPlayerHasSeen) {
    constexpr auto normal = Storage::eType::NormalStorage;
    StorageManager mail;
    Global::Instance()._User._id = 7;
    mail.GetStorage(normal).SetLastIndex(9);
    EXPECT_TRUE(mail.isNewAll());
    mail.GetStorage(normal).SetList({{._idx = 4}, {._idx = 3}});
    mail.SetReadIndex(normal);
    mail.GetStorage(normal).SetLastIndex(9);
    EXPECT_FALSE(mail.isNewAll()) << "an older list has not lowered what was read";

    Global::Instance()._User._id = 8;
    EXPECT_TRUE(mail.isNewAll());
    mail.ClearStorage();
    EXPECT_FALSE(mail.isNewAll());
}

TEST_F(MailTest, TheTimeLeftIsToldInItsLargestUnit) {
    const DateTime start(2024, 1, 1);
    const std::tuple<int16_t, double, const char*> cases[] = {{0, 900, "Keeps for ever"},
                                                              {50, 1, "2 days left"},
                                                              {5, 1.5, "3 h left"},
                                                              {5, 4.5, "30 min left"},
                                                              {5, 4.995, "1 min left"}};
    for (auto [hours, age, text] : cases)
        EXPECT_EQ(MailSet::GetPeriodText({._createTime = start, ._remainHour = hours}, start.AddHours(age)), text);
}

}  // namespace
