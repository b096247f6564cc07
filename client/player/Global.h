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

// What the client knows of the player who is logged in. The server owns the truth, and its answers fill this in.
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
    bool _isRegistered = false;           // new contents were just registered; the main scene has yet to say so
    int _requestStoreReviewStageIdx = 0;  // the stage whose first clear was just reported

    // Forgets the player. Client saves, events, modifiers and the like stay until the next login replaces them.
    void Init();
    void InitSystemLocale();

    // Login. The ids are kept on the device; they are never logged, for whoever has one owns the account.
    static std::string LoginID();
    static void SetLoginID(std::string_view id);
    static std::string GoogleID();
    static void SetGoogleID(std::string_view id);
    static std::string AppleID();
    static void SetAppleID(std::string_view id);
    static void MakeGuestID();  // unless there is one
    void LoginToServer();

    // Modifiers that hold for all characters. The two updates follow a change of upgrades and of characters.
    const AccountFunctions::Functions& GetContentsFunctionList() const { return _accountFunctions.Merged(); }
    void UpdateUpgradeContentsFunction();
    void UpdateCharacterEnchantContentsFunction();

    // Upgrades that the player has not looked at yet.
    bool isUpgradeNew(int designId) const;  // was looked at, in spite of the name
    bool isUpgradeNews(int tab) const;      // any that he could have; tabs count from 0, 4 is all of them
    void addUpgradeNew(int designId);
    void delUpgradeNew(int designId);

    // Advertisements between battles.
    void AddInterstitialCount() { ++_interstitialCount; }
    int GetInterstitialCount() const { return _interstitialCount; }
    void ResetInterstitialCount() { _interstitialCount = 0; }
    bool CheckInterstitial() const;

    // Times of the last rewards, one of each type.
    void AddAdsRewardTimeData(AdsRewardTimeData data);
    const AdsRewardTimeData* GetAdsRewardTimeData(AdsRewardType type) const;

    // Marks on this device.
    static void SetAchievementNew(bool isNew);
    static bool IsAchievementNew();
    static void SetRequestStoreReview();
    static bool IsRequestStoreReview();
    static int GetRequestStoreReviewCount();
    static void SetRequestStoreReviewCount();  // one more
    static bool IsRequestStoreReviewCount();   // may be asked again

    void SetGoldEventHistory(const std::vector<GoldEventHistory>& list);  // all of them
    void SetGoldEventHistory(const GoldEventHistory& history);
    GoldEventHistory GetGoldEventHistory(int designId) const;  // a new one when there is none

    // Summon stones that can only be sold: their character is there and has all stars and equipment. Counts by item.
    OrderedMap<int, int64_t> GetCharacterMaxSellList() const;

    // Counts the login day, linked accounts and cleared worlds for the missions. Each time the world map is built.
    void CheckLoginMission();

    // Gold for the minutes since the last login bonus.
    TimeSpan GetLoginGoldSpan(DateTime now) const;
    int GetLoginGoldConnectTime(DateTime now) const;  // the minutes that count
    int GetLoginGoldBonus(DateTime now) const;
    int GetGoldEventDefaultGold(const DesignGoldEventData& designGoldEvent) const;

    // How the team level's gauge fills for a gain of experience. A full part reports an experience of the next level.
    static std::vector<IncreaseGaugeData> GetExpIncreaseData(int64_t beforeExp, int64_t getExp);

    static std::string ConvertTimeString(TimeSpan span);       // "03:25:09", or days
    static std::string ConvertTimeStringShort(TimeSpan span);  // days, or the two largest parts

private:
    std::vector<int>& UpgradeNews() const;
    void SaveUpgradeNews() const;

    mutable std::optional<std::vector<int>> _upgradeNews;  // those looked at; read from the device on first use
    OrderedMap<int, GoldEventHistory> _dicGoldEventHistroy;
    std::vector<AdsRewardTimeData> _adsRewardTimeDataList;
    int _interstitialCount = 0;
};
