#include "client/stages/entry/PopupStageInfo.h"

#include "base/Log.h"
#include "base/text/TextFormat.h"
#include "client/battle/view/TowerImage.h"
#include "client/cards/ArtifactItemCard.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/core/Option.h"
#include "client/core/Percentage.h"
#include "client/core/ResManager.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/effects/TargetRenderQChanger.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/hints/SimpleToolTip.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "client/stages/entry/StageEntry.h"
#include "client/stages/worlds/PopupWorld.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIWidget.h"
#include "tables/battle/DesignStone.h"
#include "tables/battle/DesignTower.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignRelic.h"

namespace {

using Victory = DesignStageData::VictoryType;

enum Text {
    partyMayNotEnter = 50157,
    clearRate = 54702,
    elementOfStage = 63011,
    paidWith = 63012,
    litByNobody = 63073
};

struct Goal {
    Victory type;
    const char* icon;
    int text;
};

constexpr Goal goals[] = {
    {Victory::Normal, "VictoryIcon_01", 63020},         {Victory::TimeDefence, "VictoryIcon_02", 63021},
    {Victory::TimeAttack, "VictoryIcon_03", 63022},     {Victory::TargetKill, "VictoryIcon_01", 63023},
    {Victory::Boss, "VictoryIcon_01", 63024},           {Victory::Boss_TimeDefence, "VictoryIcon_02", 63025},
    {Victory::Boss_TimeAttack, "VictoryIcon_03", 63026}};

const Goal& GoalOf(const DesignStageData& row) {
    auto* goal = std::ranges::find(goals, row._victoryType, &Goal::type);
    if (goal != std::end(goals)) return *goal;
    Log::Warning(fmt::format("stage {} has a victory without a goal: {}", row._id, int(row._victoryType)));
    return goals[0];
}

}  // namespace

bool PopupStageInfo::IsTrial() const {
    return _designStage->GetDesignWorld()->IsTrial();
}

void PopupStageInfo::InitPopup(Row<DesignStageData> designStage) {
    _designStage = designStage;
    Fill::Show(Object(), IsTrial() ? "Normal" : "Trial", false);
    InitEntry(designStage->GetDesignWorld(), Fill::Show(Object(), IsTrial() ? "Trial" : "Normal", true));

    SceneObject& info = _mainForm->Child("StageInfo");
    if (IsTrial())
        Fill::Text(info, "Name", TableManager::Get<DesignCharacter>().GetData(designStage->_leaderMonster)->_name);
    else
        Fill::Text(info, "Name", StageViews::NameOf(*designStage));
    ShowGoal(info);
    const bool hasModifiers = ShowModifiers(info);
    ShowEnemy(info);
    UpdateUI();
    UpdateStageStat();
    ShowTutorials(hasModifiers);
}

void PopupStageInfo::ShowGoal(SceneObject& info) {
    const Goal& goal = GoalOf(*_designStage);
    Fill::Sprite(info, "VictoryType_Icon", SpriteData{"Battle/Atlas/", "Prefab_BattleAtlas", goal.icon});
    Fill::Text(info, "Goal/Label", goal.text);
    Fill::Show(info, "VictoryType_Icon/Value", _designStage->IsTimed());
    if (_designStage->IsTimed()) Fill::Text(info, "VictoryType_Icon/Value", std::to_string(_designStage->TimeLimit()));

    auto attribute = TableManager::Get<DesignCharacterAttribute>().GetData(_designStage->_attribute);
    Fill::Sprite(info, "Attribute", attribute->_sprite);
    Fill::Show(info, "Stone", _designStage->HasTarget());
    if (_designStage->HasTarget())
        Fill::Sprite(info, "Stone", TableManager::Get<DesignStone>().GetData(_designStage->_useStoneId)->_sprite);
}

bool PopupStageInfo::ShowModifiers(SceneObject& info) {
    const std::pair<const char*, float> modifiers[] = {{"GetStoneSpeed", _designStage->_getStoneVariable},
                                                       {"SummonPrice", _designStage->_summonPriceVariable},
                                                       {"SummonCooltime", _designStage->_summonCooltimeVariable}};
    auto& list = info.Child("StageConvert").Need<UIGrid>();
    for (auto [name, factor] : modifiers) {
        const int percent = ((Decimal(factor) - Decimal(1)) * Decimal(100)).Truncate<int>();
        Fill::Text(Fill::Show(list.Object(), name, factor != 1), "Value",
                   Percentage(percent > 0 ? "+" + std::to_string(percent) : std::to_string(percent)));
    }
    list.Reposition();
    return !list.ChildList().empty();
}

void PopupStageInfo::ShowEnemy(SceneObject& info) {
    auto& renderTarget = info.Child("RenderTarget").Need<UIWidget>();
    if (_designStage->HasTarget()) {
        UIObjectCharacter::Add(info.Child("BossPosition"), _designStage->TargetId(), nullptr, true, &renderTarget, 3,
                               "victory")
            .SetFlipX(false);
        return;
    }
    SceneObject& place = info.Child("TowerImagePosition");
    auto tower = TableManager::Get<DesignTower>().GetData(_designStage->_enemyTower);
    place.GetOrAdd<TowerImage>().Init(*tower);
    if (tower->_spineEffect.IsActive())
        if (auto effect = ResManager::GetObject(tower->_spineEffect._folder, tower->_spineEffect._template))
            effect->Make(place);
    TargetRenderQChanger::BuildTargetRenderQ(place, renderTarget, 0);
    StageViews::ShowLeaderMonster(info.Child("MonsterPosition"), *_designStage, renderTarget, 2);
}

void PopupStageInfo::ShowTutorials(bool hasModifiers) {
    if (Tutorial::IsClear(Tutorial::First_Make_Character)) Tutorial::AddTutorialTemplate(Tutorial::First_PartySetting);
    if (!Tutorial::IsTutorial() && Tutorial::CheckTutorialLevel(Tutorial::Open_StageInfo)) {
        Tutorial::AddTutorialTemplate(Tutorial::Open_StageInfo,
                                      {this, &PopupStageInfo::UpdateFunctionItemSettingTutorial});
        if (!Tutorial::IsTutorial()) UpdateFunctionItemSettingTutorial();
    }
    if (hasModifiers) Tutorial::AddTutorialTemplate(Tutorial::Stage_Variable);
}

void PopupStageInfo::UpdateFunctionItemSettingTutorial() {
    Fill::Show(*_mainForm, "FunctionItem/FunctionItemSetting/On/Prefab_ButtonOpenFx",
               Tutorial::IsClear(Tutorial::Open_StageInfo) && !Tutorial::IsClear(Tutorial::FunctionItemSave));
}

void PopupStageInfo::UpdateUI() {
    SceneObject& info = _mainForm->Child("StageInfo");
    StageViews::ShowPartyLeader(info.Child("HeroPosition"), info.Child("RenderTarget").Need<UIWidget>(), "idle", true);
    Fill::Show(Object(), "StoneHottime", IsHotTime(EventBuff::type::battle_stone_amount_up));
    if (IsTrial())
        UpdateTrialRewards();
    else
        UpdateRewards();
    UpdateEntry();
    UpdateConditions();
}

void PopupStageInfo::UpdateRewards() {
    SceneObject& rewards = _mainForm->Child("RewardInfo");
    StageViews::ShowCards(rewards.Child("RandomReward/ItemIconGrid"), _designStage->GetRewardList());
    Fill::Show(rewards, "RandomReward/HotTime", IsHotTime(EventBuff::type::random_reward_up));
    UpdateMainReward();
    auto fixed = MakeRewards(_designStage->_fixedRewardItemType, _designStage->_fixedRewardItemValue);
    StageViews::ShowCards(Fill::Show(rewards, "FixedReward", !fixed.empty()).Child("ItemIconGrid"), fixed);
}

void PopupStageInfo::UpdateTrialRewards() {
    auto& stages = StageManager::Instance();
    const bool isClear = stages.IsClear(*_designStage);
    Fill::Show(*_mainForm, "Clear", isClear);
    SceneObject& first = _mainForm->Child("RewardInfo/FirstClearReward");
    first.SetActive(StageViews::ShowCard(first.Child("ItemIconPosition"),
                                         isClear ? 0 : _designStage->_firstRewardItemType,
                                         _designStage->_firstRewardItemValue));

    SceneObject& reward = _mainForm->Child("RewardInfo/Reward");
    reward.Child("ItemIconPosition").DestroyChildren();
    auto relic = TableManager::Get<DesignRelic>().GetArtifactStage(_designStage->_id);
    if (!relic) return;
    ArtifactItemCard::Add(reward.Child("ItemIconPosition"), relic->_id).SetOff(!isClear);
    Fill::Text(reward, "RelicName", relic->_name);
    Fill::Text(reward, "RewardDesc", stages.GetRelicDescTrial(relic->_id, *_designStage));
}

void PopupStageInfo::UpdateStageStat() {
    auto& stages = StageManager::Instance();
    auto* stat = stages.GetStageStat(_designStage->_worldId, _designStage->Number());
    const double rate =
        stat && stages.TotalUser() >= 2 ? double(stat->_clearCount) / double(stages.TotalUser()) * 100 : 0;
    const bool isLit = stages.IsClear(*_designStage) || (stat && stat->_clearCount > 0);
    std::string text;  // stays empty for a share that would read as 0.0 %
    if (rate >= 0.05)
        text = FormatText(TableManager::String(clearRate), std::min(rate, 100.0));
    else if (!isLit)
        text = TableManager::String(litByNobody);
    Fill::Text(Object(), "Trial/RewardInfo/Reward/UserCount", text);
}

void PopupStageInfo::UpdateConditions() {
    const bool isBarred = StageEntry::CheckTryCondition(*_designStage);
    Fill::Text(Fill::Show(Object(), "TryCondition", isBarred), "Label", StageEntry::TryConditionDesc(*_designStage));
    _mainForm->Child("BattleStart").Need<UIButton>().SetEnabled(!isBarred);
    Fill::Show(Object(), "PartySetting", !isBarred);

    constexpr const char* names[] = {"Fame", "FameBan", "Attribute", "AttributeBan", "Nation", "NationBan"};
    const size_t index = static_cast<size_t>(_designStage->_startCondition) - 1;
    SceneObject& sign = Fill::Show(Object(), "StartCondition", !isBarred && index < std::size(names));
    if (!sign.IsActiveSelf()) return;
    Util::ShowOnly(sign, names[index]);
    Fill::Show(sign.Child(names[index]), std::to_string(_designStage->_startConditionValue), true);
    Fill::Show(sign, "Tutorial", !Tutorial::IsClear(Tutorial::Battle_StartCondition));
    Tutorial::Clear(Tutorial::Battle_StartCondition);
}

void PopupStageInfo::Message(UIButton& button) {
    if (button.Name() == "StartCondition") return ShowStartConditionTip(button);
    if (button.Name() == "Attribute")
        return ShowTip(button, elementOfStage,
                       TableManager::Get<DesignCharacterAttribute>().GetData(_designStage->_attribute)->_name);
    if (button.Name() == "Stone")
        return ShowTip(button, paidWith, TableManager::Get<DesignStone>().GetData(_designStage->_useStoneId)->_name);
    StageEntryWindow::Message(button);
}

void PopupStageInfo::ShowStartConditionTip(UIButton& button) {
    Fill::Show(button.Object(), "Tutorial", false);
    SimpleToolTip::Add(Object()).Show(button.Object().WorldPosition(), StageEntry::StartConditionDesc(*_designStage));
}

void PopupStageInfo::ShowTip(UIButton& button, int text, int name) {
    SimpleToolTip::Add(Object()).Show(button.Object().WorldPosition(),
                                      FormatText(TableManager::String(text), TableManager::String(name)));
}

void PopupStageInfo::ToggleAutoSetting() {
    if (Tutorial::IsClear(Tutorial::Open_StageInfo))
        Tutorial::AddTutorialTemplate(Tutorial::FunctionItemSave,
                                      {this, &PopupStageInfo::UpdateFunctionItemSettingTutorial});
    StageEntryWindow::ToggleAutoSetting();
}

bool PopupStageInfo::CheckParty() {
    if (!StageEntry::CheckStartCondition(*_designStage)) return true;
    Fill::Show(Object(), "StartCondition/Warning", true).Need<ClipPlayer>().Play("Ani_StageInfo_Warning");
    InstanceMsg::AddMsg(partyMayNotEnter);
    return false;
}

void PopupStageInfo::MoveWorldMap() {
    // An event's stages open over another world's map, which is still there.
    if (_designWorld->_worldType == DesignWorldData::WorldType::Event) return PopupManager::Instance().Close(Object());
    PopupManager::Instance().Show<PopupWorld>()->InitPopupNotExit();
}

void PopupStageInfo::BattleStart(int repeatCount, bool relicSilverStop, bool relicGoldStop) {
    const bool isElsewhere = Option::GetOption(Option::OptionType::LastPlayWorld, firstWorld) != _designWorld->_id;
    if (isElsewhere && _designWorld->_worldType != DesignWorldData::WorldType::Event)
        PopupWorld::Remember(*_designWorld);
    if (_designWorld->_id == 1 && _designStage->Number() == StageNumber::First) Tutorial::Clear(Tutorial::First_Stage);
    StageEntryWindow::BattleStart(repeatCount, relicSilverStop, relicGoldStop);
}
