#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/OrderedMap.h"
#include "client/frame/widgets/IncreaseGaugeData.h"
#include "client/player/GameData.h"
#include "client/player/belongings/CharacterMagicManager.h"
#include "client/player/belongings/Inventory.h"
#include "client/player/belongings/SkinManager.h"
#include "client/player/belongings/TowerManager.h"
#include "protocol/owned/UpgradeData.h"
#include "protocol/progress/AdsRewardTimeData.h"
#include "protocol/progress/CUser.h"
#include "protocol/progress/GoldEventHistory.h"
#include "rules/AccountFunctions.h"

struct DesignGoldEventData;

// What the client knows about the player who is logged in. The server is authoritative, and its responses fill this in.
class Global {
public:
    static Global& Instance();

    CUser _User;
    GameData _gameData;
    Inventory _inventory;
    OrderedMap<int, UpgradeData> _upgrades;  // by the id of their row
    AccountFunctions _accountFunctions;
    SkinManager _skinManager;
    CharacterMagicManager _characterMagicManager;
    TowerManager _towerManager;
    std::string _systemLocale;            // the device's language, such as "ko"
    bool _isRegistered = false;           // something new has started; the main scene has yet to announce it
    int _requestStoreReviewStageIdx = 0;  // the stage whose first clear was just reported

    // Forgets the player. Client saves, events, modifiers and the like stay until the next login replaces them.
    void Init();
    void InitSystemLocale();

    // Login ids, stored on the device. They are never logged, because anyone who has one can use the account.
    static std::string LoginID();
    static void SetLoginID(std::string_view id);
    static std::string GoogleID();
    static void SetGoogleID(std::string_view id);
    static std::string AppleID();
    static void SetAppleID(std::string_view id);
    static void MakeGuestID();  // only if there is no login id yet
    void LoginToServer();

    // Modifiers that apply to all characters. Call the update functions after upgrades or characters have changed.
    const AccountFunctions::Functions& GetContentsFunctionList() const { return _accountFunctions.Merged(); }
    void UpdateUpgradeContentsFunction();
    void UpdateCharacterEnchantContentsFunction();

    // Upgrades that the player has not looked at yet.
    bool isUpgradeNew(int designId) const;  // despite its name: whether the player has looked at it
    bool isUpgradeNews(int tab) const;      // whether an available one is new; tabs count from 0, 4 means all
    void addUpgradeNew(int designId);       // marks the upgrade as looked at
    void delUpgradeNew(int designId);

    // Advertisements between battles.
    void AddInterstitialCount() { ++_interstitialCount; }
    int GetInterstitialCount() const { return _interstitialCount; }
    void ResetInterstitialCount() { _interstitialCount = 0; }
    bool CheckInterstitial() const;

    // The time of the last reward of each type.
    void AddAdsRewardTimeData(AdsRewardTimeData data);
    const AdsRewardTimeData* GetAdsRewardTimeData(AdsRewardType type) const;

    // Marks stored on this device.
    static void SetAchievementNew(bool isNew);
    static bool IsAchievementNew();
    static void SetRequestStoreReview();
    static bool IsRequestStoreReview();
    static int GetRequestStoreReviewCount();
    static void SetRequestStoreReviewCount();  // adds one to the count
    static bool IsRequestStoreReviewCount();   // whether the count is below 3

    void SetGoldEventHistory(const std::vector<GoldEventHistory>& list);  // replaces all histories
    void SetGoldEventHistory(const GoldEventHistory& history);
    GoldEventHistory GetGoldEventHistory(int designId) const;  // returns a new one if there is none

    // Summon stones that are only good for selling, because their character already has all stars and equipment.
    // Returns the counts by item id.
    OrderedMap<int, int64_t> GetCharacterMaxSellList() const;

    // Counts the login day, linked accounts and cleared worlds for the missions. Runs whenever the world map is built.
    void CheckLoginMission();

    // Gold for the minutes since the last login bonus.
    TimeSpan GetLoginGoldSpan(DateTime now) const;
    int GetLoginGoldConnectTime(DateTime now) const;  // the minutes that count
    int GetLoginGoldBonus(DateTime now) const;
    int GetGoldEventDefaultGold(const DesignGoldEventData& designGoldEvent) const;

    // Returns how the team level's gauge fills for a gain of experience, one part per level. The _value of a part that
    // fills the gauge is an amount of experience within the next level.
    static std::vector<IncreaseGaugeData> GetExpIncreaseData(int64_t beforeExp, int64_t getExp);

    static std::string ConvertTimeString(TimeSpan span);       // "03:25:09", or only the days if there are any
    static std::string ConvertTimeStringShort(TimeSpan span);  // the same without seconds, or "25:09" below an hour

private:
    std::vector<int>& SeenUpgrades() const;
    void SaveSeenUpgrades() const;

    mutable std::optional<std::vector<int>> _upgradeNews;  // upgrades already looked at; loaded on first use
    OrderedMap<int, GoldEventHistory> _dicGoldEventHistroy;
    std::vector<AdsRewardTimeData> _adsRewardTimeDataList;
    int _interstitialCount = 0;
};
