#include <gtest/gtest.h>
#include "base/codes/UserCode.h"

#include "base/program/Settings.h"
#include "support/TestFolder.h"

class UserCodeTest : public testing::Test {
protected:
    UserCodeTest() {
        Settings::Load(folder.Write("settings.txt", "USER_CODE_SYMBOLS = 0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ"));
    }
    ~UserCodeTest() override { Settings::Load(); }

    static std::string Code(int id, int millisecond = 0) {
        return UserCode::GetUserCode(id, DateTime(2024, 3, 31, 12, 0, 0, millisecond));
    }

    TestFolder folder;
};

TEST_F(UserCodeTest, MixesTheIdWithDayAndMilliseconds) {
    EXPECT_EQ(UserCode::EncodeDecimal(1'865'039, 36), "13Z2N");
    EXPECT_EQ(Code(1'865'039, 123), "1NZ1V322");
    for (auto [millisecond, first, last] :
         {std::tuple{0, '0', '0'}, {5, '5', '0'}, {50, '5', '0'}, {123, '1', '2'}, {999, '9', '9'}}) {
        EXPECT_EQ(Code(7, millisecond).front(), first) << millisecond;
        EXPECT_EQ(Code(7, millisecond).back(), last) << millisecond;
    }
}

TEST_F(UserCodeTest, ConvertsBackToTheId) {
    for (int id : {0, 1, 35, 36, 12'345, 60'466'175}) EXPECT_EQ(UserCode::GetUserIDFromUserCode(Code(id)), id);
    EXPECT_EQ(UserCode::GetUserIDFromUserCode("1nz1v322"), 1'865'039) << "lowercase letters";
    EXPECT_EQ(UserCode::GetUserIDFromUserCode("1234567"), 0);
    EXPECT_EQ(Code(60'466'176).size(), 8u) << "too large to come back, but still a code";
    EXPECT_THROW(UserCode::DecodeDecimal("ZZZZZZZ", 36), std::overflow_error);
    EXPECT_THROW(UserCode::GetUserIDFromUserCode("12-45678"), std::invalid_argument);
}
