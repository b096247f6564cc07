#include <algorithm>

#include "base/numbers/Numbers.h"
#include "base/text/TextFormat.h"
#include "base/time/GameClock.h"
#include "client/core/ResManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/Global.h"
#include "client/rewards/AdsRequests.h"
#include "client/rewards/PopupAutoReward.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AdsRewardCoolTime.h"
#include "client/services/AnalyticsIntegration.h"
#include "engine/device/Device.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignStage.h"

namespace {

enum Text { comeBackLater = 46009, nothingYet = 46123, inMinutes = 72055, inHours = 72056 };

constexpr const char* adsPlacement = "accessReward2";
constexpr int adsRestMinutes = 3;
constexpr int autoRewardTiers = 5;

// Returns when the player last got gems for watching an advertisement, or nullopt if they never did. A time that can't
// be read counts as long ago.
std::optional<DateTime> LastAdsTime() {
    const std::string text = Global::Instance()._gameData.GetClientSave(ClientSave::AdsWorldUpdateTime);
    if (text.empty()) return std::nullopt;
    return DateTime::TryParse(text).value_or(DateTime::MinValue);
}

bool IsAdsLimitReached() {
    return GlobalMenu::CheckAdsCount() >= TableManager::GameConfig("ads_limitedCount", 0);
}

bool IsAdsTooEarly() {
    auto last = LastAdsTime();
    return last &&
           (Util::GetCurrentTime() - *last).TotalSeconds() < TableManager::GameConfig("ads_worldfreeCoolTime", 0);
}

}  // namespace

int GlobalMenu::CheckAdsCount() {
    if (auto last = LastAdsTime(); last && last->Date().AddDays(1) < Util::GetCurrentTime()) return 0;
    const std::string count = Global::Instance()._gameData.GetClientSave(ClientSave::AdsWorldCount);
    return std::max(0, TryParseNumber<int>(count).value_or(0));
}

void GlobalMenu::AddAdsCount() {
    Global::Instance()._gameData.SendClientSave(
        {{._type = ClientSave::AdsWorldCount, ._value = std::to_string(CheckAdsCount() + 1)},
         {._type = ClientSave::AdsWorldUpdateTime, ._value = Util::GetCurrentTime().ToString()}},
        true);
}

void GlobalMenu::InitAds() {
    _newAdsWorld->SetActive(!IsAdsLimitReached() &&
                            !AdsRewardCoolTime::AdsReaminTime(AdsRewardType::world, adsRestMinutes));
    if (_newAdsWorld->IsActiveSelf()) AnalyticsIntegration::LogAdsReward(adsPlacement);
}

void GlobalMenu::PlayAds() {
    if (IsAdsTooEarly() || IsAdsLimitReached()) {
        if (!IsAdsTooEarly()) _newAdsWorld->SetActive(false);
        MsgBox::Instance().Show(MsgBox::MsgBox_One, comeBackLater);
        return;
    }
    if (Device::IsMobile())
        return void(AdsIntegration::Instance().ShowForReward({this, &GlobalMenu::AdsWatched}, adsPlacement));
    AdsIntegration::NotifyAdsViewedForMission();
    AdsWatched();
}

void GlobalMenu::AdsWatched() {
    _newAdsWorld->SetActive(false);
    WWWPlayAdsRewardTime::Add(AdsRewardType::world).Req();
}

int GlobalMenu::CalcAutoRewardTier(int connectMinutes) {
    constexpr int firstMinutes[] = {30, 60, 120, 240};  // minutes at which tiers 2 to 5 begin
    return 1 +
           static_cast<int>(std::ranges::count_if(firstMinutes, [=](int first) { return connectMinutes >= first; }));
}

void GlobalMenu::UpdateAutoReward() {
    _autoReward->SetActive(DesignStage::IsClear(TableManager::GameConfig("openMenu_autoReward", 0)));
    if (!_autoReward->IsActiveSelf()) return;

    const double away = Global::Instance().GetLoginGoldSpan(Util::GetCurrentTime()).TotalMinutes();
    const int minutes =
        std::min(static_cast<int>(std::max(away, 0.0)), TableManager::GameConfig("ads_logingoldbonusmaxTime", 1));
    SceneObject& button = _autoReward->Child("AutoRewardBtn");
    button.Child("TimeLabel")
        .Need<UILabel>()
        .SetText(minutes < 60 ? FormatText(TableManager::String(inMinutes), minutes)
                              : FormatText(TableManager::String(inHours), minutes / 60, minutes % 60));
    for (int tier = 1; tier <= autoRewardTiers; ++tier)
        button.Child(std::to_string(tier)).SetActive(tier == CalcAutoRewardTier(minutes));
}

void GlobalMenu::OpenAutoReward() {
    if (Global::Instance().GetLoginGoldConnectTime(Util::GetCurrentTime()) <= 0) return InstanceMsg::AddMsg(nothingYet);
    PopupManager::Instance().Show<PopupAutoReward>()->InitPopup();
}

void GlobalMenu::ShowFxAutoReward() {
    if (!_init) return;
    if (!_autoRewardEffect)
        _autoRewardEffect = ResManager::GetObject_Inst("FxData/UIFX/", "Prefab_Fx_AutoReward_Get", *_autoReward);
    _autoRewardEffect->SetActive(false);
    _autoRewardEffect->SetActive(true);
    UpdateAutoReward();
}
