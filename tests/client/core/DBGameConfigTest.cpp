#include <gtest/gtest.h>
#include "client/core/DBGameConfig.h"

#include "base/time/Clock.h"
#include "protocol/wire/Json.h"

TEST(DBGameConfig, ARowAppliesOnlyWhileActiveAndWithinItsTime) {
    DBGameConfig::_list = Json::Read<std::vector<DBGameConfig::Data>>(R"([
        {"_isActive":false,"_type":1,"_key":"OFF","_rawValue":"1",
            "_startTime":"2024-03-07T00:00:00Z","_endTime":"2024-03-08T00:00:00Z"},
        {"_isActive":true,"_type":1,"_key":"OFF","_rawValue":"2",
            "_startTime":"2024-03-07T00:00:00Z","_endTime":"2024-03-08T00:00:00Z"},
        {"_isActive":true,"_type":1,"_key":"COUNT","_rawValue":"12",
            "_startTime":"2024-03-07T10:00:00Z","_endTime":"2024-03-07T12:00:00Z"},
        {"_isActive":true,"_type":2,"_key":"any","_rawValue":"server",
            "_startTime":"2024-03-07T00:00:00Z","_endTime":"2024-03-08T00:00:00Z"}])");
    struct {
        const char* time;
        int count;
    } cases[] = {{"09:59:59", 0}, {"10:00:00", 12}, {"12:00:00", 12}, {"12:00:01", 0}};
    for (auto& [time, count] : cases) {
        Clock::Hold(DateTime::TryParse(std::string("2024-03-07 ") + time)->AddHours(-9));
        EXPECT_EQ(DBGameConfig::GetInt("COUNT"), count) << time;
        EXPECT_EQ(DBGameConfig::GetStr("OFF"), "") << "the first row of a key decides";
        EXPECT_EQ(DBGameConfig::GetStr(DBGameConfig::eType::SERVER_CONFIG), "server");
        EXPECT_EQ(DBGameConfig::GetStr("absent"), "");
    }
    DBGameConfig::_list[2]._rawValue = "many";
    Clock::Hold(DateTime(2024, 3, 7, 2));
    EXPECT_THROW(DBGameConfig::GetInt("COUNT"), std::invalid_argument);
    DBGameConfig::_list.clear();
    Clock::Release();
}
