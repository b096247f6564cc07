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

// Reports what happens in the game to up to three analytics services. Callers never wait for it, and nothing is
// reported before Initialize.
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

    // Properties of the current user
    static void LogUserId(Text userId);
    static void LogLanguage(std::string_view language);
    static void LogLanguageOS(std::string_view locale);
    static void LogScreen(Text title);

    // The events in this group include the installation date and today's date, except for LogTransaction. Testers are
    // left out, because they would distort the numbers.
    static void LogComplete(std::string_view name);  // reports a completed step, such as "open" or "patch"
    // `stageId` is the id of the stage's row, `stage` its number in the world.
    static void LogBattleStagePlay(int stageId, int worldId, int stage);
    static void LogBattleStage(bool isWin, int stageId, int worldId, int stage);
    static void LogAdsInterstitial(Text placement);
    static void LogAdsReward(Text placement);  // reports that an advertisement is on offer
    static void LogAdsInterstitialShow(Text placement, Text state);
    static void LogAdsRewardShow(Text placement, Text state);
    static void LogTransaction(Text productId, const Decimal& price, eCurrency currency, Text receipt, Text signature,
                               Text transactionId);

    // Events by category, see AnalyticsFormat. Testers are left out here too.
    static void CreateAccount();
    static void Login();
    static void Schedule();  // reports what the player owns; called once a day
    static void BuyShop(int shopId, int buyCount);
    static void Battle(int battleType, int result, int worldId, int stageId);
    // `name` is the text id of the offer's name, as a decimal string.
    static void Gacha(int gachaIdx, bool isFree, std::string_view name, int saleType, int64_t price);
    static void MissionReward(int missionId);
    static void AchievementReward(int achievementId);
    // `eventType` is the name of the event's type. `tabName` is the text id of its tab, or 0 if the event is gone.
    static void EventListReward(std::string_view eventType, int64_t eventIdx, int subIdx, int tabName);

    // The events from here on include testers.
    static void LogAnalyticsEvent(const AnalyticsEvent& event);
    static void LogLogin();
    static void LogTutorialBegin();
    static void LogAdImpression(int adType);
    static void LogFirstStageClear(int worldId, int stage);  // only for milestone stages
    static void LogLevelUp(int before, int after);           // only for milestone levels
    static void LogAdShowEvent(Text adPlatform, Text adType);
    static void LogAdClickEvent(Text adPlatform, Text adType);
    static void LogTimeOut(std::string_view reqType, int requestCount);  // reports that a request is being sent again
    static void LogRetention(Text name);
    static void LogRetention(Text name, Text param);
    static void LogFirstTimeExperience(Text name);
    static void LogCustomCohort(int type, Text filterName);
    static void LogTiming(Text category, int64_t interval, Text name);
    static void LogTiming(Text category, int64_t interval, Text name, Text label);
    static void LogEvent(Text category, Text action, Text label, int64_t value);
    static void LogItem(const Decimal& price, Text signature);

    // Null before Initialize.
    static FirebaseAnalyticsIntegration* Firebase();

private:
    bool initialize = false;
    Ref<FirebaseAnalyticsIntegration> firebaseAnalytics;
    Ref<AdjustIntegration> adjustIntegration;
};
