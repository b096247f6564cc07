#include "client/stages/sweep/PopupStageInfo_SweepResult.h"

#include "base/FindValue.h"
#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/cards/RelicItemCard.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/stages/entry/StageEntryWindow.h"
#include "client/stages/maps/MakeStage.h"
#include "client/stages/relics/PopupFxRelicSetComplete.h"
#include "client/stages/relics/RelicUpgradeOffer.h"
#include "client/stages/sweep/PopupStageInfo_SweepStartAni.h"
#include "client/stages/sweep/SweepReport.h"
#include "engine/controls/UISlider.h"
#include "engine/widgets/UIGrid.h"
#include "protocol/requests/BattleRecords.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignStage.h"

namespace {

using Use = DesignItemData::UseFunctionType;

enum Text { runsMade = 63040 };

constexpr float cardsPerRow = 5.6f;  // how many cards fit at full size

// Returns how many battle items of this use the sweep has spent.
int64_t Spent(const SweepReport& report, Use use) {
    auto item = TableManager::Get<DesignItem>().FindInGameUseItem(use);
    auto* count = item ? Util::FindValue(report.useInGameItem, item->_id) : nullptr;
    return count ? *count : 0;
}

}  // namespace

void PopupStageInfo_SweepResult::InitPopup(const SweepReport& report, const BattleStageAck& ack) {
    Fill::Text(Object(), "Title", FormatText(TableManager::String(runsMade), report.runs));
    ShowSpending(report);
    ShowExp(report, ack);
    ShowRewards(report, ack);
    ShowRelic(ack);
    PopupManager::Instance().Show<PopupStageInfo_SweepStartAni>(PopupAnimation::None)->InitPopup();
}

void PopupStageInfo_SweepResult::ShowSpending(const SweepReport& report) {
    auto& items = TableManager::Get<DesignItem>();
    SceneObject& grid = Object().Child("UseItemRoot/UseInfo/Grid");
    auto show = [&](SceneObject& entry, Row<DesignItemData> item, int64_t count) {
        Fill::Sprite(entry, "Icon", *item);
        Fill::Text(entry, "Icon/Count", FormatText("-{0:N0}", count));
    };
    show(grid.Child("AP"), items.GetData(report.designStage->_needItemType), report.useAP);
    for (auto [name, use] : {std::pair{"54", Use::SpecialItemReward_Up}, std::pair{"55", Use::RandomItemReward_Up},
                             std::pair{"56", Use::ExpReward_Up}})
        if (Fill::Show(grid, name, Spent(report, use) > 0).IsActiveSelf())
            show(grid.Child(name), items.FindInGameUseItem(use), Spent(report, use));
    grid.Need<UIGrid>().Reposition();
}

void PopupStageInfo_SweepResult::ShowExp(const SweepReport& report, const BattleStageAck& ack) {
    const CUser& user = Global::Instance()._User;
    SceneObject& level = Object().Child("LvRoot");
    Fill::Text(level, "BeforeLv", LevelText("Lv. {0}", report.beforeTeamLevel));
    Fill::Text(level, "AfterLv", LevelText("Lv. {0}", user.TeamLevel()));

    SceneObject& exp = level.Child("Exp");
    const int64_t baseExp = report.designStage->_rewardTeamExp, more = ack._getExp + ack._getEventBuffExp - baseExp;
    Fill::Text(exp, "ExpScore", FormatText("{0:N0}", baseExp));
    Fill::Text(exp, "ExpScore/PlusExpScore", FormatText("{0:N0}", more));
    Fill::Show(exp, "ExpScore/PlusExpScore", more > 0);
    Fill::Show(exp, "HotTime", ack._getEventBuffExp > 0);
    Fill::Show(exp, "BuffItem", Spent(report, Use::ExpReward_Up) > 0);

    int64_t reached = 0, needed = 0;
    user.GetReqExp(reached, needed);
    Fill::Text(exp, "ExpGuage/Label", FormatText("{0:N0} / {1:N0}", reached, needed));
    exp.Child("ExpGuage/Guage").Need<UISlider>().SetValue(needed > 0 ? float(reached) / float(needed) : 0);
}

void PopupStageInfo_SweepResult::ShowRewards(const SweepReport& report, const BattleStageAck& ack) {
    SceneObject& grid = Object().Child("RewardRoot/ItemCardPosition");
    auto add = [&](const std::vector<ItemReward>& rewards, bool isHotTime) {
        for (auto& reward : ItemReward::Summed(rewards)) ItemCard::Add(grid, reward).HotTime(isHotTime);
    };
    add(ack._rewardList, report.isRandomHotTime);
    add(ack._fixedRewardList, false);
    add(ack._specificRewardList, report.isSpecificHotTime);
    grid.Need<UIGrid>().Reposition();
    grid.SetScale(cardsPerRow / std::max(cardsPerRow, float(grid.ChildCount())));

    Fill::Show(Object(), "RewardRoot/UseStageItemInfo/BuffItem_54", Spent(report, Use::SpecialItemReward_Up) > 0);
    Fill::Show(Object(), "RewardRoot/UseStageItemInfo/BuffItem_55", Spent(report, Use::RandomItemReward_Up) > 0);
}

void PopupStageInfo_SweepResult::ShowRelic(const BattleStageAck& ack) {
    SceneObject& root = Object().Child("RelicRoot");
    Fill::Show(root, "NoRelic", !ack._isRelicGet);
    Fill::Show(root, "Light", ack._isRelicGet);
    root.Child("ADBtn").Add<RelicUpgradeOffer>().Init(ack._isRelicGet ? ack._relicItemGrade : 0);
    if (ack._isRelicGet) RelicItemCard::Add(root.Child("RelicPosition"), ack._relicItem, ack._relicItemGrade, true);
}

void PopupStageInfo_SweepResult::PlayAdsRelicCallback(const ::Stage& stage) {
    SceneObject& root = Object().Child("RelicRoot");
    RelicUpgradeOffer::ShowRaised(root.Child("RelicPosition"), stage);
    auto hide = [](SceneObject& effect) { effect.SetActive(false); };
    AnimationSequence::Add(root.Child("Prefab_FX_ADItemUpGrade")).PlaySequence({"FxDestroy"}, {this, hide});

    MakeStage::RedrawShown(*stage.GetDesignStage());
    StageEntryWindow::RefreshOpen();
    if (auto completed = PopupManager::Instance().GetPopupScript<PopupFxRelicSetComplete>()) completed->UpdateView();
}

void PopupStageInfo_SweepResult::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "BtnBg") return Object().Child("RelicRoot/ADBtn").Need<RelicUpgradeOffer>().OnAd();
}
