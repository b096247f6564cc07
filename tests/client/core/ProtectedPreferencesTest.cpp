#include <gtest/gtest.h>

#include <stdexcept>
#include "base/program/Settings.h"
#include "client/core/spare/UserData.h"
#include "engine/device/Preferences.h"

TEST(UserData, DetectsTamperedValues) {
    Settings::Load();
    UserData::keys.clear();
    EXPECT_THROW(UserData::SetInt("coins", 1), std::logic_error);
    EXPECT_FALSE(UserData::HasKey("coins"));

    UserData::keys = {"a", "b", "c"};
    UserData::SetInt("coins", 50);
    UserData::SetFloat("speed", 1.2345f);
    UserData::SetString("name", "Maren");
    EXPECT_EQ(UserData::GetInt("coins", 7), 50);
    EXPECT_EQ(UserData::GetFloat("speed"), 1.2345f);
    EXPECT_EQ(UserData::GetString("name"), "Maren");
    EXPECT_EQ(UserData::GetInt("absent", 7), 7);

    Preferences::SetInt("coins", 5'000);
    Preferences::SetFloat("speed", 1.2349f);
    EXPECT_EQ(UserData::GetInt("coins", 7), 7);
    EXPECT_EQ(UserData::GetFloat("speed"), 1.2349f) << "only thousandths are checked";
    for (int index : {-1, 3, 1'000'000}) {
        Preferences::SetInt("name_used_key", index);
        EXPECT_EQ(UserData::GetString("name", "default"), "default") << index;
    }
    UserData::DeleteKey("coins");
    EXPECT_FALSE(Preferences::Has("coins_encryption_check"));
    UserData::DeleteAll();
    UserData::keys.clear();
}
