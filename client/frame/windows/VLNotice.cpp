#include "client/frame/windows/VLNotice.h"

#include "base/Log.h"
#include "base/program/Settings.h"
#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/core/Config.h"
#include "client/core/SystemLanguageHelper.h"
#include "client/frame/screen/DeviceHelpers.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/PopupWebView.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"

namespace {

constexpr int mailSubject = 58051;
constexpr int mailBody = 58052;

std::string Setting(std::string_view key) {
    auto value = Config::GetEnvironmentConfig(key);
    return value.empty() ? std::string(TableManager::GameConfig(key)) : value;
}

std::string BoardUrl() {
    return Setting("VorlithAnnouncer_Url");
}

// Returns the query part of the URL: the project's key and the device's language. The board expects unescaped values.
std::string Question() {
    return fmt::format("?ppk={}&l={}", Setting("VorlithAnnouncer_ProjectPublicKey"), SystemLanguageHelper::GetLocale());
}

}  // namespace

void VLNotice::Show() {
    Open(BoardUrl() + Question());
}

void VLNotice::Show(const std::string& gid) {
    auto board = BoardUrl();
    if (!board.ends_with('/')) board += '/';
    Open(fmt::format("{}a/{}&gid={}", board, Question(), gid));
}

void VLNotice::Open(const std::string& url) {
    Log::Normal(url);
    PopupManager::Instance().Show<PopupWebView>(PopupAnimation::None)->InitPopup(url, {});
}

void VLNotice::ShowMailForm() {
    std::string address(TableManager::GameConfig("HELP_URL"));
    if (address.empty()) address = Settings::Get("SUPPORT_ADDRESS");
    auto body = FormatText(TableManager::String(mailBody), Global::Instance()._User.GetUserCode(), Device::osText,
                           Util::GetAppVersion(), Util::DateTimeToString(Util::GetCurrentTime()));
    Util::OpenEmail(address, std::string(TableManager::String(mailSubject)), body);
}
