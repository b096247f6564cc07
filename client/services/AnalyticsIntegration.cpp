#include "client/services/AnalyticsIntegration.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "base/program/Settings.h"
#include "base/time/GameClock.h"
#include "client/connection/WebConnector.h"
#include "client/core/Option.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/services/analytics/AdjustIntegration.h"
#include "client/services/analytics/AnalyticsEvent.h"
#include "client/services/analytics/AnalyticsFormat.h"
#include "client/services/analytics/FacebookManager.h"
#include "client/services/analytics/FirebaseAnalyticsIntegration.h"
#include "engine/device/Device.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"
#include "tables/stages/DesignWorld.h"

namespace {

using Category = AnalyticsFormat::eType;
using std::to_string;

constexpr int milestoneLevels[] = {2, 4, 6, 8, 10};
constexpr int currencies[] = {DesignItem::_moneyId, DesignItem::_cashId, DesignItem::_eventCashId,
                              DesignItem::_redStoneId};
constexpr int levelMaterials[] = {121, 122, 123, 124, 125}, starMaterials[] = {131, 132, 133, 134, 135};

bool IsMilestone(int worldId, int stage) {
    if (worldId == firstWorld)
        return (stage >= 1 && stage <= 21) || stage == 40 || stage == 60 || stage == 80 || stage == 100;
    return worldId == 2 && stage == 5;
}

bool IsCounted() {
    return AnalyticsIntegration::Firebase() && WebConnector::_accountPermission <= accountPermission::ACCOUNT_USER;
}

// Calls `report` with the FirebaseAnalyticsIntegration and the FacebookManager. Does nothing before Initialize.
template <class Report>
void ToBoth(Report report) {
    auto* firebase = AnalyticsIntegration::Firebase();
    if (!firebase) return;
    report(*firebase);
    report(FacebookManager::Instance());
}

template <class... Parameters, class... Arguments>
void Dated(void (EventReporter::*log)(const EventReporter::Dates&, Parameters...), const Arguments&... arguments) {
    if (!IsCounted()) return;
    const std::string today = Util::GetCurrentTime().ToString("yyyy-MM-dd");
    const EventReporter::Dates dates{Option::GetOption(Option::OptionType::FirstOpenDateTime, today), today};
    ToBoth([&](EventReporter& reporter) { (reporter.*log)(dates, arguments...); });
}

EventReporter::StageOptions StageOptions(int stageId, int worldId, int stage) {
    return {to_string(stageId), to_string(worldId), to_string(stage), to_string(worldId * int64_t{100000} + stage)};
}

// Placements that end in an id are counted by their kind, too.
EventReporter::Placement Split(const std::string& placement) {
    for (const char* kind : {"battleReward", "stageItemUse", "shop"})
        if (placement.starts_with(kind)) return {kind, placement};
    return {placement, ""};
}

bool Categorised(Category category, const std::vector<std::string>& values, int64_t count = 1) {
    auto* firebase = AnalyticsIntegration::Firebase();
    auto format = firebase ? AnalyticsFormat::GetFormat(category, count) : std::nullopt;
    if (!format) return false;
    format->SetValues(values);
    firebase->LogEvent(format->Category, format->GetParam());
    return true;
}

std::vector<std::string> Held(std::span<const int> itemIds, int64_t atLeast = 0) {
    std::vector<std::string> counts;
    for (int itemId : itemIds)
        counts.push_back(to_string(std::max(atLeast, Global::Instance()._inventory.GetCount(itemId))));
    return counts;
}

std::string Korean(int textId) {
    return std::string(TableManager::GetKorean(textId));
}

AnalyticsEvent UserEvent(std::string name, std::string token = {}) {
    AnalyticsEvent event{std::move(name), std::move(token)};
    event.dicPrameters["user_id"] = to_string(Global::Instance()._User._id);
    return event;
}

void Trace(std::string_view operation) {
    Log::Normal(fmt::format("Analytics - {}", operation));
}

}  // namespace

void AnalyticsIntegration::Initialize() {
    auto& self = Instance();
    if (self.initialize) return;
    self.firebaseAnalytics = self.Object().Add<FirebaseAnalyticsIntegration>();
    self.adjustIntegration = self.Object().Add<AdjustIntegration>();
    self.adjustIntegration->Initialize();
    if (Device::IsMobile()) FacebookManager::Instance().InitFacebook();
    self.initialize = true;
    StartSession();
}

void AnalyticsIntegration::AdjustInitialize() {
    auto& adjust = Instance().Object().Add<AdjustIntegration>();
    Instance().adjustIntegration = adjust;
    adjust.Initialize();
    adjust.StartSession();
}

FirebaseAnalyticsIntegration* AnalyticsIntegration::Firebase() {
    return Instance().initialize ? Instance().firebaseAnalytics.Get() : nullptr;
}

void AnalyticsIntegration::StartSession() {
    if (Instance().initialize) Instance().adjustIntegration->StartSession();
}

void AnalyticsIntegration::StopSession() {
    if (Instance().initialize) Instance().adjustIntegration->StopSession();
}

std::string AnalyticsIntegration::GetAdid() {
    return Instance().adjustIntegration ? Instance().adjustIntegration->GetADID() : "";
}

void AnalyticsIntegration::UpdateADID() {
    if (Instance().adjustIntegration) Instance().adjustIntegration->UpdateADID();
}

void AnalyticsIntegration::LogUserId(Text userId) {
    Trace("LogUserId");
    if (Firebase()) Firebase()->LogUserId(userId);
}

void AnalyticsIntegration::LogLanguage(std::string_view language) {
    if (Firebase()) Firebase()->LogLanguage(language);
}

void AnalyticsIntegration::LogLanguageOS(std::string_view locale) {
    if (Firebase()) Firebase()->LogLanguageOS(locale);
}

void AnalyticsIntegration::LogScreen(Text title) {
    Trace("LogScreen - " + title);
    if (Firebase() && title != "Loading") Firebase()->LogScreen(title);
}

void AnalyticsIntegration::LogComplete(std::string_view name) {
    Dated(&EventReporter::LogComplete, name);
}

void AnalyticsIntegration::LogBattleStagePlay(int stageId, int worldId, int stage) {
    Dated(&EventReporter::LogBattleStagePlay, StageOptions(stageId, worldId, stage));
}

void AnalyticsIntegration::LogBattleStage(bool isWin, int stageId, int worldId, int stage) {
    Dated(&EventReporter::LogBattleStage, isWin, StageOptions(stageId, worldId, stage));
}

void AnalyticsIntegration::LogAdsInterstitial(Text placement) {
    Dated(&EventReporter::LogAdsInterstitial, Split(placement));
}

void AnalyticsIntegration::LogAdsReward(Text placement) {
    Dated(&EventReporter::LogAdsReward, Split(placement));
}

void AnalyticsIntegration::LogAdsInterstitialShow(Text placement, Text state) {
    Dated(&EventReporter::LogAdsInterstitialShow, Split(placement), state);
}

void AnalyticsIntegration::LogAdsRewardShow(Text placement, Text state) {
    Dated(&EventReporter::LogAdsRewardShow, Split(placement), state);
}

void AnalyticsIntegration::LogTransaction(Text productId, const Decimal& price, eCurrency currency, Text receipt,
                                          Text signature, Text transactionId) {
    if (!IsCounted()) return;
    Firebase()->LogTransaction(productId, price, currency, receipt, signature, transactionId);
    Instance().adjustIntegration->LogTransaction(productId, transactionId);
}

void AnalyticsIntegration::CreateAccount() {
    Categorised(Category::login_new, {});
}

void AnalyticsIntegration::Login() {
    Categorised(Category::login, Held(currencies, INT64_MIN));
}

void AnalyticsIntegration::Schedule() {
    if (!Firebase()) return;
    const int worldId = Option::GetOption(Option::OptionType::LastPlayNormalWorld, firstWorld);
    const auto* furthest = StageManager::Instance().GetMaxClearStage(worldId);
    auto values = Held(currencies);
    values.push_back(to_string(worldId * 1000 + (furthest ? furthest->_stage : 1)));
    if (!Categorised(Category::schedule, values)) return;
    Categorised(Category::schedule_1, Held(levelMaterials));
    Categorised(Category::schedule_2, Held(starMaterials));
}

void AnalyticsIntegration::BuyShop(int shopId, int buyCount) {
    const auto product = TableManager::Get<DesignShop>().GetData(shopId);
    if (!product) return;
    using enum DesignShopIAPData::eMarketType;
    const bool isOfStore = product->GetIAP(Google) || product->GetIAP(Apple);
    const Category other = product->_sellType <= 0 ? Category::shop : Category::shop_item;
    Categorised(
        isOfStore ? Category::shopIAP : other,
        {to_string(shopId), Korean(product->_name), to_string(product->_price), to_string(product->_sellType), "aos"},
        buyCount);
}

void AnalyticsIntegration::Battle(int, int result, int worldId, int stageId) {
    const auto world = TableManager::Get<DesignWorld>().GetData(worldId);
    if (!world) return;
    Categorised(Category::battle, {to_string(static_cast<int>(world->GetWorldEvent())), Korean(world->_name),
                                   to_string(worldId), to_string(stageId), to_string(result)});
}

void AnalyticsIntegration::Gacha(int gachaIdx, bool isFree, std::string_view name, int saleType, int64_t price) {
    const auto textId = TryParseNumber<int32_t>(name);
    Categorised(Category::gacha, {to_string(gachaIdx), textId ? Korean(*textId) : "0", to_string(saleType),
                                  to_string(price), isFree ? "1" : "0"});
}

void AnalyticsIntegration::MissionReward(int missionId) {
    Categorised(Category::missionReward, {to_string(missionId)});
}

void AnalyticsIntegration::AchievementReward(int achievementId) {
    Categorised(Category::AchievementReward, {to_string(achievementId)});
}

void AnalyticsIntegration::EventListReward(std::string_view eventType, int64_t eventIdx, int subIdx, int tabName) {
    Categorised(Category::eventListReward,
                {std::string(eventType), to_string(eventIdx), to_string(subIdx), tabName > 0 ? Korean(tabName) : ""});
}

void AnalyticsIntegration::LogAnalyticsEvent(const AnalyticsEvent& event) {
    auto& self = Instance();
    if (self.firebaseAnalytics && !event.firebaseEventName.empty()) self.firebaseAnalytics->LogAnalyticsEvent(event);
    if (self.adjustIntegration && !event.adjustEventName.empty()) self.adjustIntegration->LogAnalyticsEvent(event);
}

void AnalyticsIntegration::LogLogin() {
    LogAnalyticsEvent(UserEvent("login"));
}

void AnalyticsIntegration::LogTutorialBegin() {
    LogAnalyticsEvent(UserEvent("tutorial_begin"));
}

void AnalyticsIntegration::LogAdImpression(int adType) {
    AnalyticsEvent event = UserEvent("ad_impression2");
    event.dicPrameters["ad_type"] = to_string(adType);
    LogAnalyticsEvent(event);
}

void AnalyticsIntegration::LogFirstStageClear(int worldId, int stage) {
    if (!Firebase() || !IsMilestone(worldId, stage)) return;
    LogAnalyticsEvent(UserEvent(fmt::format("stage_clear_{}_{}", worldId, stage),
                                Settings::Get(fmt::format("ADJUST_STAGE_{}_{}", worldId, stage))));
}

void AnalyticsIntegration::LogLevelUp(int before, int after) {
    if (!Firebase()) return;
    for (int level : milestoneLevels) {
        if (level <= before || level > after) continue;
        AnalyticsEvent event =
            UserEvent(fmt::format("level_up_{}", level), Settings::Get(fmt::format("ADJUST_LEVEL_{}", level)));
        event.dicPrameters["level"] = to_string(level);
        LogAnalyticsEvent(event);
    }
}

void AnalyticsIntegration::LogAdShowEvent(Text adPlatform, Text adType) {
    if (Firebase()) Firebase()->LogAdShowEvent(adPlatform, adType);
}

void AnalyticsIntegration::LogAdClickEvent(Text adPlatform, Text adType) {
    if (Firebase()) Firebase()->LogAdClickEvent(adPlatform, adType);
}

void AnalyticsIntegration::LogTimeOut(std::string_view reqType, int requestCount) {
    ToBoth([&](auto& reporter) { reporter.LogTimeOutRetry(reqType, requestCount); });
}

void AnalyticsIntegration::LogRetention(Text name) {
    Trace("LogRetention");
    ToBoth([&](auto& reporter) { reporter.LogRetention(name); });
}

void AnalyticsIntegration::LogRetention(Text name, Text param) {
    Trace("LogRetention");
    ToBoth([&](auto& reporter) { reporter.LogRetention(name, param); });
}

void AnalyticsIntegration::LogFirstTimeExperience(Text name) {
    ToBoth([&](auto& reporter) { reporter.LogFirstTimeExperience(name); });
}

void AnalyticsIntegration::LogCustomCohort(int type, Text filterName) {
    ToBoth([&](auto& reporter) { reporter.LogCustomCohort(type, filterName); });
}

void AnalyticsIntegration::LogTiming(Text category, int64_t interval, Text name) {
    if (Firebase()) Firebase()->LogTiming(category, interval, name);
}

void AnalyticsIntegration::LogTiming(Text category, int64_t interval, Text name, Text label) {
    if (Firebase()) Firebase()->LogTiming(category, interval, name, label);
}

void AnalyticsIntegration::LogEvent(Text category, Text action, Text label, int64_t value) {
    if (Firebase()) Firebase()->LogEvent(category, action, label, value);
}

void AnalyticsIntegration::LogItem(const Decimal& price, Text signature) {
    if (Firebase()) FacebookManager::Instance().LogItem(price, signature);
}
