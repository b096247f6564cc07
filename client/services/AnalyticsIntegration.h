#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "base/EnumNames.h"
#include "engine/objects/SingleComponent.h"

class AdjustIntegration;
class Decimal;
class FirebaseAnalyticsIntegration;
struct AnalyticsEvent;

// Reports what happens in the game, to up to three reporters. Nobody waits for it, and nothing is reported before
// Initialize.
class AnalyticsIntegration : public Persistent<AnalyticsIntegration> {
public:
    NESTED_ENUM(eCurrency, KRW, USD, JPY);
    using Text = const std::string&;

    static void Initialize();
    static void AdjustInitialize();
    static void StartSession();
    static void StopSession();
    static std::string GetAdid();
    static void UpdateADID();

    // Who plays
    static void LogUserId(Text userId);
    static void LogLanguage(std::string_view language);
    static void LogLanguageOS(std::string_view locale);
    static void LogScreen(Text title);

    // With the dates of installation and of today, but for LogTransaction. What testers do would spoil the numbers, and
    // is left out.
    static void LogComplete(std::string_view name);  // a step that every player takes once: "open", "patch"
    static void LogBattleStagePlay(int stageId, int worldId, int stage);  // the row's id, and its number in the world
    static void LogBattleStage(bool isWin, int stageId, int worldId, int stage);
    static void LogAdsInterstitial(Text placement);
    static void LogAdsReward(Text placement);  // an advertisement is on offer
    static void LogAdsInterstitialShow(Text placement, Text state);
    static void LogAdsRewardShow(Text placement, Text state);
    static void LogTransaction(Text productId, const Decimal& price, eCurrency currency, Text receipt, Text signature,
                               Text transactionId);

    // By category, see AnalyticsFormat; without testers, too.
    static void CreateAccount();
    static void Login();
    static void Schedule();  // what the player holds, once a day
    static void BuyShop(int shopId, int buyCount);
    static void Battle(int battleType, int result, int worldId, int stageId);
    // The name is the offer's first one, a text id in digits.
    static void Gacha(int gachaIdx, bool isFree, std::string_view name, int saleType, int64_t price);
    static void MissionReward(int missionId);
    static void AchievementReward(int achievementId);
    // The name of the event's type, and the text id of its tab: 0 when the event is gone.
    static void EventListReward(std::string_view eventType, int64_t eventIdx, int subIdx, int tabName);

    // Of everyone
    static void LogAnalyticsEvent(const AnalyticsEvent& event);
    static void LogLogin();
    static void LogTutorialBegin();
    static void LogAdImpression(int adType);
    static void LogFirstStageClear(int worldId, int stage);  // only some stages are milestones
    static void LogLevelUp(int before, int after);           // and only some team levels
    static void LogAdShowEvent(Text adPlatform, Text adType);
    static void LogAdClickEvent(Text adPlatform, Text adType);
    static void LogTimeOut(std::string_view reqType, int requestCount);  // a request that is sent once more
    static void LogRetention(Text name);
    static void LogRetention(Text name, Text param);
    static void LogFirstTimeExperience(Text name);
    static void LogCustomCohort(int type, Text filterName);
    static void LogTiming(Text category, int64_t interval, Text name);
    static void LogTiming(Text category, int64_t interval, Text name, Text label);
    static void LogEvent(Text category, Text action, Text label, int64_t value);
    static void LogItem(const Decimal& price, Text signature);

    // None before Initialize.
    static FirebaseAnalyticsIntegration* Firebase();

private:
    bool initialize = false;
    Ref<FirebaseAnalyticsIntegration> firebaseAnalytics;
    Ref<AdjustIntegration> adjustIntegration;
};
