#include "client/services/analytics/AnalyticsFormat.h"

#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/connection/WebConnector.h"
#include "client/core/Config.h"
#include "client/core/Option.h"
#include "client/player/Global.h"
#include "engine/device/Device.h"
#include "tables/PlayerFacts.h"

namespace {

bool IsSkipped(AnalyticsFormat::eType logType) {
    const std::string list = fmt::format(",{},", Config::GetEnvironmentConfig("ANALYTICS_SKIP_LIST"));
    return list.find(fmt::format(",{},", static_cast<int>(logType))) != std::string::npos;
}

// The reports have always replaced a line feed with the letter n, a tab with t, and so on.
std::string Clean(std::string value) {
    constexpr std::pair<std::string_view, std::string_view> spellings[] = {
        {"\\", ""}, {"\t", "t"}, {"\n", "n"}, {"\r", "r"}, {"\f", "f"}};
    for (auto [character, spelling] : spellings) ReplaceAll(value, character, spelling);
    return value;
}

}  // namespace

std::optional<AnalyticsFormat> AnalyticsFormat::GetFormat(eType logType, int64_t actionCount) {
    if (IsSkipped(logType) || WebConnector::_accountPermission > accountPermission::ACCOUNT_USER) return {};
    const CUser& user = Global::Instance()._User;
    AnalyticsFormat format;
    format.Category = EnumName(logType);
    format.default_Info = {.EventTime = Util::GetCurrentTime().ToString("yyyy-MM-dd"),
                           .Language = std::string(EnumName(Option::GetLanguage())),
                           .Store = "aos",
                           .Count = std::max<int64_t>(1, actionCount),
                           .UDID = Device::Id()};
    format.game_Info = {user._id, user._createTime.ToString(), PlayerFacts::Get().TeamLevel()};
    return format;
}

void AnalyticsFormat::SetValues(const std::vector<std::string>& values) {
    const std::array places{&val1, &val2, &val3, &val4, &val5};
    for (size_t i = 0; i < values.size(); ++i) *places.at(i) = values[i];
}

EventParameters AnalyticsFormat::GetParam() const {
    return {{"Count", default_Info.Count},
            {"EventTime", default_Info.EventTime},
            {"Language", default_Info.Language},
            {"Store", default_Info.Store},
            {"UDID", default_Info.UDID},
            {"UserId", game_Info.UserId},
            {"CreateTime", game_Info.CreateTime},
            {"level", game_Info.level},
            {"Val1", Clean(val1)},
            {"Val2", Clean(val2)},
            {"Val3", Clean(val3)},
            {"Val4", Clean(val4)},
            {"Val5", Clean(val5)}};
}
