#include "client/player/Global.h"

#include <algorithm>

#include "client/core/Option.h"
#include "client/core/SystemLanguageHelper.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/BattleInfo.h"
#include "client/player/GlobalFacts.h"
#include "client/player/PlayerHooks.h"
#include "client/player/progress/StageManager.h"
#include "client/services/AdsIntegration.h"
#include "engine/Screen.h"
#include "rules/CharacterPrices.h"
#include "rules/Modifiers.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"

Global& Global::Instance() {
    static Global global;
    return global;
}

void Global::Init() {
    using enum Option::OptionType;
    SceneDirector::UpdateFrameRate();
    Screen::SetAlwaysAwake(Option::GetOption(ScreenSleep, 0) != 1);
    InitSystemLocale();

    static const GlobalFacts facts;
    PlayerFacts::Install(&facts);

    _User = {};
    _inventory.Init();
    BattleInfo::Instance().Init();
    _skinManager = {};
    _towerManager = {};
    _characterMagicManager = {};
    _upgrades.clear();
    _upgradeNews.reset();
    _adsRewardTimeDataList.clear();
    _requestStoreReviewStageIdx = 0;
    _isRegistered = false;
    StageManager::Instance().Init();
    for (auto& forget : PlayerHooks::Get().forget) forget();
}

void Global::InitSystemLocale() {
    _systemLocale = SystemLanguageHelper::GetLocale();
}

void Global::UpdateUpgradeContentsFunction() {
    std::vector<UpgradeData> upgrades;
    for (auto& [designId, upgrade] : _upgrades) upgrades.push_back(upgrade);
    _accountFunctions.Set(AccountFunctions::Upgrade, Modifiers::OfUpgrades(upgrades));
}

void Global::UpdateCharacterEnchantContentsFunction() {
    _accountFunctions.Set(AccountFunctions::Enchant, Modifiers::OfEnchantments(_inventory._char.GetList()));
}

bool Global::CheckInterstitial() const {
    const bool isAdPlaying = AdsIntegration::HasInstance() && AdsIntegration::Instance()._isAds;
    return !isAdPlaying && _User.TeamLevel() >= TableManager::GameConfig("ads_battleendlevel", 0) &&
           _interstitialCount >= TableManager::GameConfig("ads_battleendcount", 0);
}

void Global::AddAdsRewardTimeData(AdsRewardTimeData data) {
    std::erase_if(_adsRewardTimeDataList, [&](auto& held) { return held._adsRewardType == data._adsRewardType; });
    _adsRewardTimeDataList.push_back(std::move(data));
}

const AdsRewardTimeData* Global::GetAdsRewardTimeData(AdsRewardType type) const {
    auto found = std::ranges::find(_adsRewardTimeDataList, type, &AdsRewardTimeData::_adsRewardType);
    return type == AdsRewardType::none || found == _adsRewardTimeDataList.end() ? nullptr : &*found;
}

void Global::SetGoldEventHistory(const std::vector<GoldEventHistory>& list) {
    _dicGoldEventHistroy.clear();
    for (auto& history : list) SetGoldEventHistory(history);
}

void Global::SetGoldEventHistory(const GoldEventHistory& history) {
    _dicGoldEventHistroy[history._designId] = history;
}

GoldEventHistory Global::GetGoldEventHistory(int designId) const {
    auto found = _dicGoldEventHistroy.find(designId);
    return found == _dicGoldEventHistroy.end() ? GoldEventHistory{._designId = designId} : found->second;
}

OrderedMap<int, int64_t> Global::GetCharacterMaxSellList() const {
    OrderedMap<int, int64_t> list;
    for (auto& item : _inventory._item.GetItemList(DesignItemData::UseFunctionType::Character_Summon)) {
        const int characterId = item->GetDesignItem()->_useFunctionValue;
        auto character = _inventory._char.FindCharacter(characterId);
        if (character && character->GetDesignCharacter() && CharacterPrices::HasAllStarsAndEquipment(*character))
            list[item->_designId] = item->_count;
    }
    return list;
}
