#pragma once

#include <optional>
#include <string>

#include "base/EnumNames.h"
#include "phone/EventParameters.h"

// An event in a category: the player, the date, the device, and up to five values.
struct AnalyticsFormat {
    NESTED_ENUM(eType, None, login, login_new, shopIAP, shop, shop_item, battle, gacha, missionReward,
                AchievementReward, eventListReward, schedule, schedule_1, schedule_2, Size);

    struct DefaultInformation {
        std::string EventTime = "0", Language = "0", Store = "0";
        int64_t Count = 0;
        std::string UDID = "0";
    };
    struct GameInformation {
        int UserId = 0;
        std::string CreateTime = "0";
        int level = 0;
    };

    // Returns nothing for testers and for categories that the configuration skips.
    static std::optional<AnalyticsFormat> GetFormat(eType logType, int64_t actionCount);

    void SetValues(const std::vector<std::string>& values);  // fills val1, val2 and so on
    EventParameters GetParam() const;

    std::string Category = "0";
    DefaultInformation default_Info;
    GameInformation game_Info;
    std::string val1 = "0", val2 = "0", val3 = "0", val4 = "0", val5 = "0";
};
