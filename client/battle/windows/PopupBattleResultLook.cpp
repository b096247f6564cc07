// The visual part of PopupBattleResult.

#include "base/Contains.h"
#include "base/text/TextFormat.h"
#include "client/battle/windows/CurtainCall.h"
#include "client/battle/windows/PopupBattleResult.h"
#include "client/cards/ArtifactItemCard.h"
#include "client/cards/ItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/IncreaseGauge.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/Global.h"
#include "client/player/progress/OpenContentRule.h"
#include "client/player/progress/StageManager.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "protocol/requests/BattleRecords.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/stages/DesignRelic.h"

namespace {

using UseType = BattleInfo::UseFunctionType;

enum Text { stageOfWorld = 61002 };

constexpr StageNumber opensNext{25};  // clearing this stage of the first world unlocks the button "Next"
constexpr float expFillTime = 1;      // seconds; meanwhile the buttons ignore taps
constexpr float boardMargin = 200, cardPitch = 124;

Row<DesignTeamLevelData> LevelOf(int64_t exp) {
    return TableManager::Get<DesignTeamLevel>().GetLevel(exp);
}

}  // namespace

void PopupBattleResult::ShowOutcome() {
    const bool isRepeatedTrial = IsTrial() && !_isFirstClear;
    SceneObject& scene = Object().Child(!_isWin ? "LoseFx" : isRepeatedTrial ? "Trial_Win" : "WinFx");
    scene.SetActive(true);
    ShowCast(scene);
    if (!_isWin) {
        Fill::Show(scene, "Note/Ways/Tower", OpenContentRule::IsOpen(OpenContentType::openMenu_Tower));
        scene.Child("Note/Ways").Need<UIGrid>().Reposition();
    }
    Fill::Text(Object(), "StageName",
               FormatText(TableManager::String(stageOfWorld),
                          TableManager::String(_designStage->GetDesignWorld()->_name), _designStage->_stageNameTxt));
}

// The winner takes a bow: the party, or the stage's leading monster.
void PopupBattleResult::ShowCast(SceneObject& scene) {
    auto cast = BattleInfo::Instance()._battleCharacterList;
    if (!_isWin) {
        cast.clear();
        if (auto leader = TableManager::Get<DesignCharacter>().GetData(_designStage->_leaderMonster))
            cast.push_back(leader->GetCharacter());
    }
    CurtainCall::Show(scene.Child("Cast"), cast);
}

void PopupBattleResult::ShowButtons() {
    auto& stages = StageManager::Instance();
    const DesignStageData& stage = *_designStage;
    const bool mayGoOn = _isWin && !IsTrial();
    SceneObject& buttons = Object().Child("Buttons");
    buttons.Child("Retry").SetActive(mayGoOn && stages.GetPlayCount(stage._worldId, stage.Number(), EntryCost()) > 0);
    auto next = TableManager::Get<DesignStage>().GetData(stage.NextOpenStageId());
    buttons.Child("Next").SetActive(mayGoOn && stages.IsClear(firstWorld, opensNext) && stages.IsClear(stage) && next &&
                                    stages.GetPlayCount(next->_worldId, next->Number()) > 0);
    buttons.Child("Next/OpenEffect")
        .SetActive(_isFirstClear && stage._worldId == firstWorld && stage.Number() == opensNext);
    buttons.Need<UIGrid>().Reposition();
    // Only the button that leads on is amber. If that is "Next", "Close" becomes violet.
    if (!buttons.Child("Next").IsActiveSelf()) return;
    buttons.Child("Close").Need<UIButton>().SetNormalSprite("button_violet_big");
    for (auto part : {"Close/Icon", "Close/Label"})
        buttons.Child(part).Need<UIWidget>().SetColor(buttons.Child("Retry/Label").Need<UIWidget>().Tint());
}

void PopupBattleResult::ShowRewards(const BattleStageAck& ack, bool isHotTime) {
    auto addCard = [&](const ItemReward& reward, bool isRandom, bool isDouble) {
        SceneObject& holder = AddCardHolder();
        auto& card = ItemCard::Add(holder, reward);
        card.HotTime(isRandom && isHotTime);
        card.Object().SetName("ItemCard");
        card.Object().SetActive(false);
        holder.Child("Marks/ItemReward_BuffItem")
            .SetActive(isRandom && BattleInfo::Instance().IsUseType(UseType::RandomItemReward_Up));
        holder.Child("Marks/ItemReward_2x").SetActive(isDouble);
    };
    if (IsTrial()) {
        if (_isWin && _isFirstClear) ShowTrialRelic();
    } else {
        const auto random = ItemReward::Summed(ack._rewardList);
        const auto doubled = Global::Instance()._gameData.GetStageRandomRewardDouble();
        for (auto& reward : random)
            addCard(reward, true,
                    ack._isRewardDouble || Util::Contains(doubled, reward.GetDesignItem()->_randomRewardType));
        for (auto& reward : ItemReward::Summed(ack._fixedRewardList)) addCard(reward, false, ack._isRewardDouble);
        if (!random.empty()) _firstRandomItem = random.front()._itemId;
    }
    SceneObject& list = Object().Child("ItemReward/ItemRewardList");
    list.Need<UIGrid>().Reposition();
    auto& board = Fill::Show(Object(), "ItemReward", list.ChildCount() > 0).Need<UIWidget>();
    board.SetWidth(std::min(board.Size().x, boardMargin + cardPitch * static_cast<float>(list.ChildCount())));
}

void PopupBattleResult::ShowTrialRelic() {
    auto relic = TableManager::Get<DesignRelic>().GetArtifactStage(_designStage->_id);
    if (!relic) return;
    SceneObject& card = ArtifactItemCard::Add(AddCardHolder(), relic->_id).Object();
    card.SetName("ItemCard");
    card.SetActive(false);
    Fill::Text(Object(), "TrialRewardDesc", StageManager::Instance().GetRelicDescTrial(relic->_id, *_designStage));
}

SceneObject& PopupBattleResult::AddCardHolder() {
    SceneObject& area = Object().Child("ItemReward");
    SceneObject& holder = area.Child("Prefab_ItemCard").Copy(area.Child("ItemRewardList"));
    holder.SetActive(true);
    return holder;
}

void PopupBattleResult::EndRandomReward() {
    _isShowRewards = true;
    for (auto* holder : Object().Child("ItemReward/ItemRewardList").Children()) {
        holder->Child("RewardBack").SetActive(false);
        for (auto part : {"ItemCard", "Marks", "Fx"}) holder->Child(part).SetActive(true);
    }
    Object().Child("TrialRewardDesc").SetActive(IsTrial());
    if (_firstRandomItem > 0) AnalyticsIntegration::LogAdsReward(fmt::format("battleReward{}", _firstRandomItem));
}

void PopupBattleResult::ShowExp(const BattleStageAck& ack, int64_t beforeExp) {
    const bool isMaxLevel = LevelOf(beforeExp)->IsMaxLevel();
    _isExpIncrease = !isMaxLevel && !IsTrial() && (ack._getExp > 0 || ack._getEventBuffExp > 0);
    Object().Child("LevelMax").SetActive(isMaxLevel && _isWin && !IsTrial());
    for (auto part : {"Exp", "ExpGuage"}) Object().Child(part).SetActive(_isExpIncrease);
    if (_isExpIncrease) return StartExpIncrease(ack, beforeExp);

    // If NextResult isn't called here, the player's first tap calls it. During repeated runs the player can't tap.
    if (isMaxLevel || IsTrial() || PopupManager::Instance().IsOpenPopup<PopupStageRepeat>()) NextResult();
}

void PopupBattleResult::StartExpIncrease(const BattleStageAck& ack, int64_t beforeExp) {
    const int64_t gain = ack._getExp + ack._getEventBuffExp, plus = gain - _designStage->_rewardTeamExp;
    SceneObject& exp = Object().Child("Exp");
    Fill::Text(exp, "ExpScore", FormatText("{0:N0}", _designStage->_rewardTeamExp));
    exp.Child("ExpScore/PlusExpScore").SetActive(plus >= 1);
    Fill::Text(exp, "ExpScore/PlusExpScore", FormatText("{0:N0}", plus));
    exp.Child("HotTime").SetActive(ack._getEventBuffExp > 0);
    exp.Child("BuffItem").SetActive(BattleInfo::Instance().IsUseType(UseType::ExpReward_Up));
    ShowTeamLevel(beforeExp);

    _increaseGauge = IncreaseGauge::Add(Object().Child("ExpGuage/Guage"));
    _increaseGauge->SetLabel(Object().Child("ExpGuage/Label").Need<UILabel>());
    _increaseGauge->SetCallback({this, &PopupBattleResult::EndExpIncrease});
    _increaseGauge->SetMaxCallback({this, &PopupBattleResult::TeamLevelUp});
    const auto pieces = Global::GetExpIncreaseData(beforeExp, gain);
    _increaseGauge->SetDuration(expFillTime / static_cast<float>(std::clamp<size_t>(pieces.size(), 1, 2)));
    _increaseGauge->AddData(pieces);
    _increaseGauge->StartIncrease();
    AnalyticsIntegration::LogLevelUp(LevelOf(beforeExp)->_teamLevel, LevelOf(ack._User._exp)->_teamLevel);
}

void PopupBattleResult::ShowTeamLevel(int64_t exp) {
    Fill::Text(Object(), "ExpGuage/Medal/Level", std::to_string(LevelOf(exp)->_teamLevel));
}
