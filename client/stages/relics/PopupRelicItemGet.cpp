#include "client/stages/relics/PopupRelicItemGet.h"

#include "base/text/TextFormat.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/windows/PopupBattleResult.h"
#include "client/cards/ItemCard.h"
#include "client/cards/RelicItemCard.h"
#include "client/core/Option.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/progress/StageManager.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/shop/ShopManager.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "client/stages/relics/RelicGrade.h"
#include "client/stages/relics/RelicUpgradeOffer.h"
#include "protocol/progress/Stage.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

enum Text { specialFind = 50106, firstClear = 50107, piecesUntilItWorks = 63077, medal = 63078 };

constexpr float secondsShown = 1, secondsWithUpgrade = 2;  // until the window closes by itself

// Without the word "medal", the grade's name would read like a coin.
std::string GradeName(int grade) {
    return FormatText(TableManager::String(medal),
                      TableManager::String(TableManager::Get<DesignRelicItemGrade>().GetData(grade)->_name));
}

// Returns what the relic does and how many pieces are missing, or an empty string once it is complete.
std::string WhatItIsFor() {
    auto* fight = BattleData::Current();
    auto relic = fight ? TableManager::Get<DesignRelic>().FindRelicFromStage(fight->_designStage->_id) : nullptr;
    if (!relic) return {};
    auto& stages = StageManager::Instance();
    const auto missing =
        std::ranges::count_if(relic->GetStages(), [&](auto& row) { return stages.GetRelicGrade(*row) == 0; });
    if (missing == 0) return {};
    return FormatText(TableManager::String(piecesUntilItWorks), missing, TableManager::String(relic->_name),
                      stages.GetRelicDesc(relic->_id));
}

void DescribePiece(SceneObject& popup, int grade) {
    Fill::Text(popup, "Sign/Name", GradeName(grade));
    Fill::Text(popup, "RelicToGo", WhatItIsFor());
}

}  // namespace

void PopupRelicItemGet::InitPopup(int relicItem, int relicItemGrade, const std::vector<ItemReward>& specificRewardList,
                                  bool isEventSpecificReward, bool isRewardDouble) {
    if (relicItem > 0) {
        ShowRelic(relicItem, relicItemGrade);
    } else if (!specificRewardList.empty()) {
        AnalyticsIntegration::LogAdsReward("specificReward");
        Fill::Text(Object(), "AniRoot/LabelTitle", specialFind);
        ShowReward(specificRewardList[0], isEventSpecificReward);
        Fill::Show(Object(), "ItemReward_2x", isRewardDouble);
    }
    auto& info = BattleInfo::Instance();
    Fill::Show(Object(), "RelicBuffItem", info.IsUseType(BattleInfo::UseFunctionType::RelicItemGrade_Up));
    Fill::Show(Object(), "SpecialRewardBuffItem", info.IsUseType(BattleInfo::UseFunctionType::SpecialItemReward_Up));
    LeaveIfRepeating(relicItem > 0 ? relicItemGrade : 0);
}

void PopupRelicItemGet::InitPopup(const std::vector<ItemReward>& firstRewards) {
    Fill::Text(Object(), "AniRoot/LabelTitle", firstClear);
    if (!firstRewards.empty()) ShowReward(firstRewards[0], false);
    LeaveIfRepeating(0);
}

void PopupRelicItemGet::ShowRelic(int relicItem, int grade) {
    auto& offer = Object().Child("ADBtn").GetOrAdd<RelicUpgradeOffer>();
    offer.Init(grade);
    if (offer.IsOffered()) AnalyticsIntegration::LogAdsReward("relicItem");
    RelicItemCard::Add(Object().Child("ItemPosition"), relicItem, grade, false);
    DescribePiece(Object(), grade);

    auto& info = BattleInfo::Instance();
    if ((info._isRelicSilverStop && grade >= RelicGrade::Silver) ||
        (info._isRelicGoldStop && grade >= RelicGrade::Gold))
        PopupManager::Instance().Close<PopupStageRepeat>();
}

void PopupRelicItemGet::ShowReward(const ItemReward& reward, bool isHotTime) {
    ItemCard::Add(Object().Child("ItemPosition"), reward).HotTime(isHotTime);
    Fill::Text(Object(), "Sign/Name", reward.GetDesignItem()->_name);
}

void PopupRelicItemGet::LeaveIfRepeating(int grade) {
    if (PopupManager::Instance().IsOpenPopup<PopupStageRepeat>())
        Invoke(&PopupRelicItemGet::Leave, SetAutoUpgrade(grade) ? secondsWithUpgrade : secondsShown);
}

bool PopupRelicItemGet::SetAutoUpgrade(int grade) {
    auto& info = BattleInfo::Instance();
    auto& offer = Object().Child("ADBtn").GetOrAdd<RelicUpgradeOffer>();
    const bool isWanted = offer.IsOffered() && info._isAutoAdvance && info._isAutoRelicUpgrade &&
                          ShopManager::Instance().IsNoAds() &&
                          Option::GetOption(Option::OptionType::RelicUpgradeAuto, 0) == grade;
    if (isWanted) offer.OnAd();
    return isWanted;
}

void PopupRelicItemGet::PlayAdsRelicCallback(const ::Stage& stage) {
    Fill::Show(Object(), "ItemPosition/Prefab_FX_ADItemUpGrade", true);
    RelicUpgradeOffer::ShowRaised(Object().Child("ItemPosition"), stage);
    DescribePiece(Object(), stage._relicGrade);
}

void PopupRelicItemGet::Message(UIButton& button) {
    if (button.Name() == "Close") return Leave();
    if (button.Name() == "BtnBg") return Object().Child("ADBtn").Need<RelicUpgradeOffer>().OnAd();
}

void PopupRelicItemGet::Leave() {
    CancelInvoke(&PopupRelicItemGet::Leave);  // otherwise a tap just before the timer would skip the next window
    PopupManager::Instance().Close(Object());
    if (auto result = PopupManager::Instance().GetPopupScript<PopupBattleResult>()) result->NextResult();
}
