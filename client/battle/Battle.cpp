#include "client/battle/Battle.h"

#include "base/Contains.h"
#include "base/numbers/Numbers.h"
#include "base/text/TextFormat.h"
#include "client/battle/controls/BattleAutoPlayInfo.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/windows/PopupGamePause.h"
#include "client/cards/FunctionCard.h"
#include "client/connection/WWWData.h"
#include "client/core/ResManager.h"
#include "client/developer/PopupDevelopBattleTest.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/BattleTestScene.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/shop/ShopManager.h"
#include "client/stages/entry/PopupStageAutoNext_Confirm.h"
#include "client/stages/entry/PopupStageAutoNext_NoAdsBuy_Confirm.h"
#include "client/stages/entry/PopupStageItemUse.h"
#include "client/stages/entry/PopupStageRepeat.h"
#include "engine/animation/Tweens.h"
#include "engine/device/Device.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "tables/battle/DesignSkillEffect.h"
#include "tables/shop/DesignItem.h"

namespace {

using UseType = BattleInfo::UseFunctionType;

enum Text { noneLeft = 46102, stageNumber = 61001, fast = 61003, automatic = 61004 };

constexpr float toastLift = 72;  // keeps toasts above flying units
constexpr float fastTimeScale = 1 + BattleHelp::fasterBy, slowTimeScale = 0.2f;

const DesignItemData& ItemOf(int itemId) {
    return *TableManager::Get<DesignItem>().GetData(itemId);
}

const DesignItemData& AutoPlayItem() {
    return *TableManager::Get<DesignItem>().FindInGameUseItem(UseType::BattlePlay_Auto);
}

bool IsInStock(const DesignItemData& item) {
    return Global::Instance()._inventory.GetCount(item._id) > 0;
}

SceneObject& AddFunctionCard(SceneObject& grid, const DesignItemData& item) {
    SceneObject& card = FunctionCard::Add(grid, item);
    FunctionCard::Select(card, BattleInfo::Instance().IsUseItem(item._id));
    return card;
}

// Shows how many of the item are left, without the one in use. The inventory still includes that one, because the
// server takes it only when the battle is reported.
void ShowCount(SceneObject& card, int itemId) {
    const int64_t left =
        Global::Instance()._inventory.GetCount(itemId) - (BattleInfo::Instance().IsUseItem(itemId) ? 1 : 0);
    FunctionCard::ShowCount(card, true);
    FunctionCard::SetCount(card, std::max<int64_t>(left, 0));
}

}  // namespace

void Battle::Begin() {
    auto stage = BattleInfo::Instance().GetDesignStage();
    AnalyticsIntegration::LogBattleStagePlay(stage->_id, stage->_worldId, stage->_stage);
    SceneDirector::ChangeScene("Battle", SceneDirector::LoadingType::FadeEffect);
}

void Battle::BeginAgain(int stageId, std::vector<int> useItems) {
    SoundManager::Instance().StopSound();
    SoundManager::Instance().StopAllSE();
    if (BattleTestScene::IsCurrent()) return BattleTestScene::StartAgain();
    BattleInfo::Instance().SetStage(stageId, std::move(useItems));
    Begin();
}

void Battle::PlayBattleSE(Row<DesignSkillEffectData> effect) {
    if (!effect || effect->_soundName.empty()) return;
    if (effect->_soundOverlap)
        SoundManager::Instance().PlayBattleSEOverlap(effect->_soundFolder, effect->_soundName);
    else
        SoundManager::Instance().PlayBattleSE(effect->_soundFolder, effect->_soundName);
}

void Battle::InitBattle() {
    auto& info = BattleInfo::Instance();
    _gameSpeed = info.IsUseType(UseType::BattlePlay_Speed) ? Fast : Normal;
    _battleRoot = ResManager::GetObject_Inst("Battle/", "Prefab_BattleRoot", Object());
    SceneDirector::BuildButtonMessage(*_battleRoot, {this, &Battle::Message});
    _battleRoot->Child("Menu/Editor").SetActive(Device::IsEditor());
    InstanceMsg::Instance().Object().SetPosition({0, toastLift});
    Fill::Text(*_battleRoot, "Menu/Sign/Label",
               FormatText(TableManager::String(stageNumber), info.GetDesignStage()->_stageNameTxt));
    InitBoosters();
    InitAutoAdvance();
    InitSwitches();

    _battleData = _battleRoot->Add<BattleData>();
    _battleData->Init(*this);
    UpdateAutoPlay(info.IsUseType(UseType::BattlePlay_Auto));
    if (Device::IsEditor()) {
        _autoPlayInfo =
            ResManager::GetObject_Inst("Battle/Prefab/", "Prefab_AutoPlayInfo", *_battleRoot).Add<BattleAutoPlayInfo>();
        _autoPlayInfo->Init(*_battleData);
        UpdateAutoPlayInfo(false);
    }
    if (info._repeatCount > 1) ShowRepeat();
    if (info._isAutoAdvance && !CanAutoPlay()) info._isAutoAdvance = info._isAutoRelicUpgrade = false;
    if (info._isAutoAdvance) SetAutoNextStage();
}

// Returns whether auto play is on or can be turned on. Auto advance needs it, because its window covers the buttons
// that summon heroes.
bool Battle::CanAutoPlay() const {
    return BattleInfo::Instance().IsUseType(UseType::BattlePlay_Auto) || IsInStock(AutoPlayItem());
}

void Battle::InitBoosters() {
    SceneObject& grid = _battleRoot->Child("Menu/FunctionIcon_Positon/Grid");
    for (int itemId : BattleInfo::Instance()._useItem) {
        if (ItemOf(itemId).IsBattleSwitch()) continue;
        SceneObject& card = AddFunctionCard(grid, ItemOf(itemId));
        card.SetScale({-1, 1});                      // the grid is mirrored to grow inwards from the screen edge
        card.Need<BoxCollider>().SetEnabled(false);  // not a button: drags must reach the field behind
    }
    grid.Need<UIGrid>().Reposition();
}

void Battle::InitAutoAdvance() {
    auto& info = BattleInfo::Instance();
    auto stage = info.GetDesignStage();
    const StageNumber opener{TableManager::GameConfig("openMenu_autoAdvance", 0)};
    if (stage->GetDesignWorld()->IsAutoAdvance()) {
        _isAutoAdvance = StageManager::Instance().IsClear(firstWorld, opener) ||
                         (stage->_worldId == firstWorld && stage->Number() == opener);
        if (stage->NextOpenStageId() == 0) _isAutoAdvance = info._isAutoAdvance = info._isAutoRelicUpgrade = false;
    }
    SceneObject& button = _battleRoot->Child("Menu/AI_SpeedIcon_Position/AutoNextStage");
    button.SetActive(_isAutoAdvance);
    _autoAdvanceSelect = button.Child("Select");
    SceneDirector::BuildButtonMessage(button, {this, &Battle::SelectAutoNextStage});
}

SceneObject& Battle::Switches() const {
    return _battleRoot->Child("Menu/AI_SpeedIcon_Position/Grid");
}

void Battle::InitSwitches() {
    for (auto& [itemId, item] : TableManager::Get<DesignItem>()._dicDataInGameUse) {
        if (!item->IsBattleSwitch()) continue;
        SceneObject& card = AddFunctionCard(Switches(), *item);
        card.Child("Caption").SetActive(true);
        WidgetExtension::SetLanguage(card.Child("Caption/Label").Need<UILabel>(),
                                     item->_useFunctionType == UseType::BattlePlay_Speed ? fast : automatic);
    }
    ShowCounts();
    Switches().Need<UIGrid>().Reposition();
    SceneDirector::BuildButtonMessage(Switches(), {this, &Battle::SelectInGameUse});
}

void Battle::ShowCounts() {
    for (auto* card : Switches().Children()) ShowCount(*card, ParseNumber<int>(card->Name()));
}

bool Battle::IsCovered() {
    auto& popups = PopupManager::Instance();
    return popups.CheckOpenPopupCount() > (popups.IsOpenPopup<PopupStageRepeat>() ? 1 : 0) ||
           MsgBox::Instance().IsMsgBoxOpen() || WWWData::HasIndicator();
}

// Pauses the fight while it is covered (see IsCovered). Afterwards resumes it, unless a notice or a tutorial holds it.
void Battle::Update() {
    if (!_battleData) return;
    const bool isRepeating = PopupManager::Instance().IsOpenPopup<PopupStageRepeat>();
    if (std::exchange(_isRepeating, isRepeating) != isRepeating) DimControls(isRepeating);
    const bool isCovered = IsCovered();
    if (std::exchange(_isCovered, isCovered) == isCovered) return;
    if (isCovered) return GamePause();
    ShowCounts();  // the player may have bought items
    GameResume();
}

// Dims the controls that the window of repeated runs covers, or shows them normally again.
void Battle::DimControls(bool isDim) {
    constexpr float faint = 0.45f;
    for (auto name : {"Menu/AI_SpeedIcon_Position", "Menu/TowerSkill"})
        TweenAlpha::Set(_battleRoot->Child(name), isDim ? faint : 1);
}

void Battle::ShowStartBattle() {
    _battleData->SetZoomEnable(false);
    _battleData->Invoke(&BattleData::EnemyTowerFocus, 0);
    // The game may have been paused while the scene was fading in.
    if (!_battleData->IsHeld()) _battleData->Play(true);
    _battleData->ShowVictoryNotice(nullptr);
}

void Battle::ShowGamePause() {
    auto& popups = PopupManager::Instance();
    if (_battleData->_isBattleEnd || popups.IsOpenPopup<PopupGamePause>() || AdsIntegration::Instance()._isAds) return;
    popups.Show<PopupGamePause>()->InitPopup(*this);
}

void Battle::GamePause() {
    if (_battleData->_isBattleEnd) return;
    Time::SetScale(1);
    _battleData->Play(false);
}

void Battle::GameResume() {
    if (_battleData->_isBattleEnd || _battleData->IsHeld()) return;
    UpdateGameSpeed();
    _battleData->Play(true);
}

void Battle::GameGiveUp() {
    _battleData->GameGiveUp();
}

void Battle::SetGameSpeed(GameSpeed gameSpeed) {
    _gameSpeed = gameSpeed;
    UpdateGameSpeed();
}

void Battle::UpdateGameSpeed() {
    if (!_battleData->_isBattleEnd) Time::SetScale(_gameSpeed == Fast ? fastTimeScale : 1);
}

void Battle::UpdateAutoPlay(bool isAutoPlay) {
    _battleData->SetAutoPlay(isAutoPlay);
}

void Battle::UpdateAutoPlayInfo(bool isShown) {
    if (_autoPlayInfo) _autoPlayInfo->Object().SetActive(isShown);
    _battleData->SetAutoPlayInfo(isShown);
}

void Battle::Message(UIButton& button) {
    const std::string& name = button.Name();
    if (name == "StoneLevelUp") return _battleData->StoneLevelUp();
    if (name == "Pause") return ShowGamePause();

    // The developers' menu
    if (name == "ShowDrawLine") return _battleData->ShowDrawLine();
    if (name == "End") return _battleData->Win();
    if (name == "ShowHP") return _battleData->ShowHP();
    if (name == "AutoPlayInfo") return UpdateAutoPlayInfo(_autoPlayInfo && !_autoPlayInfo->Object().IsActiveSelf());
    if (name == "GameStop") return ToggleGameStop();
    if (name == "GameSlow") return ToggleGameSlow();
    if (name == "BattleTest") return PopupManager::Instance().Show<PopupDevelopBattleTest>()->InitPopup(*this);
    if (name == "BattleLog") return _battleData->ToggleBattleLog();
}

void Battle::ToggleGameStop() {
    _isEditorGameStop = !_isEditorGameStop;
    if (_isEditorGameStop) return Time::SetScale(0);
    UpdateGameSpeed();
}

void Battle::ToggleGameSlow() {
    _isEditorGameStop = false;
    if (Time::Scale() != slowTimeScale) return Time::SetScale(slowTimeScale);
    UpdateGameSpeed();
}

void Battle::SelectAutoNextStage(UIButton&) {
    CheckAutoNextStage();
}

void Battle::CheckAutoNextStage() {
    auto& popups = PopupManager::Instance();
    if (!IsInStock(AutoPlayItem())) return PopupStageItemUse::Open(AutoPlayItem()._id);
    if (!_battleData->_designStage->IsRelicReward()) {
        BattleInfo::Instance()._isAutoRelicUpgrade = false;
        return SetAutoNextStage();
    }
    if (ShopManager::Instance().IsNoAds()) return popups.Show<PopupStageAutoNext_Confirm>()->InitPopup(*this);
    popups.Show<PopupStageAutoNext_NoAdsBuy_Confirm>()->InitPopup(*this);
}

void Battle::SetAutoNextStage() {
    const bool isOn = !_autoAdvanceSelect->IsActiveSelf();
    BattleInfo::Instance()._isAutoAdvance = isOn;
    _autoAdvanceSelect->SetActive(isOn);
    if (isOn) ShowRepeat();
}

// Opens the window of repeated runs. It covers the buttons that summon heroes, so this also turns on auto play if the
// player has the item for it.
void Battle::ShowRepeat() {
    PopupManager::Instance().Show<PopupStageRepeat>()->InitPopup(*this, *_battleData);
    const DesignItemData& item = AutoPlayItem();
    if (!IsInStock(item) || FunctionCard::IsSelected(Switches().Child(std::to_string(item._id)))) return;
    if (!BattleInfo::Instance().IsUseItem(item._id)) BattleInfo::Instance().AddUseItem(item._id);
    FlipSwitch(item);
}

void Battle::SelectInGameUse(UIButton& button) {
    auto& info = BattleInfo::Instance();
    const DesignItemData& item = ItemOf(ParseNumber<int>(button.Name()));
    if (info.IsUseItem(item._id) || Util::Contains(info._useAdsItemType, item._useFunctionType))
        return FlipSwitch(item);
    if (IsInStock(item)) return UsingInGameItem(item._id);
    PopupStageItemUse::Open(item._id);
}

void Battle::FlipSwitch(const DesignItemData& item) {
    SceneObject& card = Switches().Child(std::to_string(item._id));
    const bool isOn = !FunctionCard::IsSelected(card);
    FunctionCard::Select(card, isOn);
    ShowCount(card, item._id);
    if (item._useFunctionType == UseType::BattlePlay_Auto) return UpdateAutoPlay(isOn);
    _gameSpeed = isOn ? Fast : Normal;
    if (!_battleData->IsHeld()) UpdateGameSpeed();
}

void Battle::UsingInGameItem(int itemId) {
    if (!IsInStock(ItemOf(itemId))) return InstanceMsg::AddMsg(noneLeft);
    BattleInfo::Instance().AddUseItem(itemId);
    FlipSwitch(ItemOf(itemId));
    GameResume();
}

void Battle::UsingInGameAdsItem(int itemId) {
    const DesignItemData& item = ItemOf(itemId);
    if (!item.IsBattleSwitch()) return;
    BattleInfo::Instance()._useAdsItemType.push_back(item._useFunctionType);
    FlipSwitch(item);
    GameResume();
}
