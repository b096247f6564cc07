#include "client/battle/Battle.h"
#include "client/battle/BattleRequests.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/battle/view/BattleZoom.h"
#include "client/battle/view/TowerImage.h"
#include "client/battle/windows/PopupBattleEnd.h"
#include "client/battle/windows/PopupGamePause.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/effects/Shaking.h"
#include "client/frame/effects/SpriteFadeEffect.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/Tutorial.h"
#include "client/scenes/BattleTestScene.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tweens.h"
#include "engine/controls/UISlider.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignStage.h"

namespace {

using VictoryType = DesignStageData::VictoryType;

constexpr float alertTime = 60, alertHealth = 0.3f;
constexpr float slowMotion = 0.3f;
constexpr float closeLift = 60;
constexpr float towerFadeTime = 1, heroFadeTime = 0.7f;
constexpr float fallShakeTime = 1, fallShakeAmount = 5;
constexpr Color unlitColor = Color::Hex(0x8a8ac8);

// Calls `end` after the clip, and also if the template or its clip is missing.
SceneObject& PlayOnce(std::string_view name, std::string_view clip, SceneObject& parent,
                      AnimationSequence::AnimationSequenceDelegate end) {
    SceneObject& object = ResManager::GetObject_Inst("Battle/Prefab/", name, parent);
    object.GetOrAdd<ClipPlayer>();
    AnimationSequence::Add(object).PlaySequence({std::string(clip)}, std::move(end));
    return object;
}

}  // namespace

void BattleData::InitVictory() {
    if (!_designStage->IsTimed()) return;
    // The names in the template are swapped: "TimeGauge" is the clock with the shield, for time defence.
    SceneObject& gauge = Menu(_designStage->IsTimeDefence() ? "TimeGauge" : "DefenceTimeGauge");
    gauge.SetActive(true);
    _victoryPlayTime = static_cast<float>(_designStage->TimeLimit());
    _victorySlider = gauge.Child("Graph").Need<UISlider>();
    _victoryLabel = gauge.Child("Num_Time").Need<UILabel>();
    UpdateVictoryState();
}

void BattleData::UpdateVictoryTime() {
    if (!_designStage->IsTimed()) return;
    _victoryPlayTime = std::max(_victoryPlayTime - Time::Delta(), 0.0f);
    if (_victoryPlayTime <= 0) TimeGameEnd();
}

void BattleData::UpdateVictoryState() {
    if (!_victorySlider) return;
    if (_designStage->IsTimed()) return ShowTimeLeft();
    if (!_targetHero) return;
    const float health = _targetHero->HPRate();
    _victorySlider->SetValue(health);
    if (!_victoryAlert && health <= alertHealth) RaiseVictoryAlert("Foreground_EnemyHP");
}

void BattleData::ShowTimeLeft() {
    const int seconds = static_cast<int>(_victoryPlayTime);
    _victorySlider->SetValue(_victoryPlayTime > 0 ? _victoryPlayTime / float(_designStage->TimeLimit()) : 0);
    if (std::exchange(_shownSeconds, seconds) != seconds)
        _victoryLabel->SetText(fmt::format("{:02}:{:02}", seconds / 60, seconds % 60));
    if (_victoryAlert || _victoryPlayTime > alertTime) return;
    _victorySlider->Object().Parent()->Child("TimerIcon").Need<TweenRotation>().SetEnabled(true);
    RaiseVictoryAlert("Foreground_CountDown");
}

void BattleData::RaiseVictoryAlert(std::string_view foreground) {
    _victoryAlert = true;
    SceneObject& graph = _victorySlider->Object();
    graph.Child("Foreground").SetActive(false);
    graph.Child(foreground).SetActive(true);
    _victorySlider->SetForeground(graph.Child(foreground).Need<UISprite>());
}

void BattleData::ShowVictoryNotice(BattleObjectHero* hero) {
    if (hero)
        ShowTargetArrival(*hero);
    else if (_designStage->IsTimeDefence())
        ShowNotice("Prefab_Fx_DefenseBattleStart", "Ani_Battle_DefenseBattleStart");
    else if (_designStage->IsTimeAttack())
        ShowNotice("Prefab_Fx_TimeAttackStart", "Ani_Battle_TimeAttackStart");
    else if (!_designStage->HasTarget())
        ShowNotice("Prefab_Fx_BattleStart", "Ani_BattleStart");
}

SceneObject& BattleData::ShowNotice(std::string_view name, std::string_view clip) {
    Play(false);
    Time::SetScale(1);
    ++_noticeCount;
    return PlayOnce(name, clip, *_screenEffectRoot, {this, &BattleData::EndVictoryNotice});
}

void BattleData::ShowTargetArrival(BattleObjectHero& hero) {
    _targetHero = hero;
    auto showFigure = [&](SceneObject& place, UILabel& renderTarget, int renderOrder) {
        place.DestroyChildren();
        UIObjectCharacter::Add(place, *hero.GetCharacter(), true, &renderTarget, renderOrder, "victory");
    };
    if (_designStage->_victoryType == VictoryType::TargetKill) {
        SceneObject& notice = ShowNotice("Prefab_Fx_EnemyEmergence", "Ani_Battle_EnemyEmergence");
        showFigure(notice.Child("Poster/MonsterPosition"), notice.Child("Poster/Label_Wanted").Need<UILabel>(), 1);
        Fill::Text(notice, "Poster/Name", hero.GetCharacter()->GetName());
    } else {
        SceneObject& notice = ShowNotice("Prefab_Fx_BossEmergence", "Ani_Battle_BossEmergence");
        for (auto label : {"BossName", "BossName/BossNameShadow"})
            Fill::Text(notice, label, hero.GetCharacter()->GetName());
        showFigure(notice.Child("SpinePosition"), notice.Child("BossName/BossNameShadow").Need<UILabel>(), 10);
    }
    if (_designStage->IsTimed()) return;  // the gauge keeps showing the time

    SceneObject& gauge = Menu("EnemyGauge");
    gauge.SetActive(true);
    Fill::Text(gauge, "Name", hero.GetCharacter()->GetName());
    Fill::Sprite(gauge, "Portrait", hero.GetDesignCharacter()->_miniSprite);
    _victorySlider = gauge.Child("Graph").Need<UISlider>();
    UpdateVictoryState();
}

void BattleData::EndVictoryNotice(SceneObject& notice) {
    --_noticeCount;
    notice.Destroy();
    if (_isBattleEnd) return;

    if (!BattleTestScene::IsCurrent()) WebConnector::Instance().Add<WWWBattleStart>().Req();
    if (!IsHeld()) Play(true);
    _battle->Invoke(&Battle::GameResume, 0);  // restores the speed, unless a tutorial holds the fight by then
    UserTowerFocus();
    AddTutorials();
}

void BattleData::AddTutorials() {
    const int stage = _designStage->_stage;
    auto firstStage = TableManager::Get<DesignStage>().GetStage(firstWorld, 1);
    const std::pair<Tutorial::Type, bool> tutorials[] = {
        {Tutorial::Battle_Tower_LevelUp_One, stage > 1 && _stoneLevelUpReady->IsActiveSelf()},
        {Tutorial::BattlePinch, stage > 2},
        {Tutorial::SummonStoneChange, firstStage && _designStage->_useStoneId != firstStage->_useStoneId},
        {Tutorial::AutoAdvance, _battle->IsAutoAdvance()},
    };
    Tutorial::AddTutorialTemplate(Tutorial::First_Battle);
    for (auto [type, isDue] : tutorials)
        if (isDue && !Tutorial::IsTutorial()) Tutorial::AddTutorialTemplate(type);
}

// Returns false if the fight has already ended: shots in flight still land, but must not decide it a second time.
bool BattleData::TryEndFight() {
    if (std::exchange(_isBattleEnd, true)) return false;
    PopupManager::Instance().Close<PopupGamePause>();  // open if a shot in flight ended the fight during a pause
    UpdateVictoryState();
    Play(false);
    return true;
}

void BattleData::GameEndPrev(BattleObjectBase& focus) {
    if (!TryEndFight()) return;
    PopupLock::Show(0);
    _gamePrevFocus = focus;
    focus.RemoveDamageLabel();
    CheckResult();
    BattleObjectResult();
    Time::SetScale(slowMotion);
    // The final zoom is closer than the player can get. Raise the stage, or the footlights would hide the units' feet.
    Object().SetPosition({0, closeLift});
    for (auto name : {"Menu", "Effect"}) Object().Child(name).SetPosition({0, -closeLift});
    _battleZoom->GameEndZoom(focus.Object(), {this, &BattleData::GameEndPrevZoomEnd});
}

void BattleData::TimeGameEnd() {
    if (!TryEndFight()) return;
    PopupLock::Show(0);
    CheckResult();
    EndProcess();
}

void BattleData::GameGiveUp() {
    if (!TryEndFight()) return;
    Time::SetScale(1);
    _result = Result::Lose;
    BattleObjectResult();
    ShowBattleEnd();
}

void BattleData::Win() {
    constexpr int64_t fatalDamage = 999'999'999;
    BattleObjectBase* victim = &*_enemyTower;  // throws if faulty table rows have cut the fight's setup short
    if (_designStage->HasTarget() && _targetHero) {
        victim = _targetHero.Get();
        victim->_shieldCount = 0;
        victim->_shieldHP = 0;
    }
    victim->Damage(fatalDamage, {}, {}, false);
}

bool BattleData::GetResult() const {
    return _userTower->_hp > 0;
}

void BattleData::CheckResult() {
    const bool isTimeOut = _designStage->IsTimed() && _victoryPlayTime <= 0;
    // The target may appear several times. _targetHero is the newest one, so also check the unit that has just fallen.
    auto* fallen = _gamePrevFocus ? _gamePrevFocus->AsHero() : nullptr;
    const bool hasTargetFallen = (_targetHero && _targetHero->_hp <= 0) || (fallen && fallen->_isTargetKill);

    bool isWin = _designStage->HasTarget() ? hasTargetFallen : GetResult();
    if (isTimeOut && _designStage->_victoryType == VictoryType::TimeAttack) isWin = _enemyTower->_hp <= 0;
    if (isTimeOut && _designStage->_victoryType == VictoryType::Boss_TimeDefence) isWin = true;
    _result = isWin ? Result::Win : Result::Lose;
}

void BattleData::BattleObjectResult() {
    for (auto unit : AllUnits())
        if (Living(unit)) unit->Result(unit->_isUser == (_result == Result::Win));
}

void BattleData::GameEndPrevZoomEnd() {
    // A fallen hero may destroy itself before the fade is over, so the timer has to run on this object.
    auto* tower = _gamePrevFocus ? _gamePrevFocus->AsTower() : nullptr;
    Invoke(&BattleData::GameEndPrevFadeOut, tower ? towerFadeTime : heroFadeTime);
    if (!_gamePrevFocus) return;

    SceneObject& unit = _gamePrevFocus->Object();
    SceneObject& effect = ResManager::GetObject_Inst("FxData/", tower ? "Prefab_Fx_TowerBreak" : "Prefab_Fx_BossBreak",
                                                     unit.Child("Effect"));
    const bool isTriumph = _result == Result::Win;
    effect.Child("Triumph").SetActive(isTriumph);
    effect.Child("LightsOut").SetActive(!isTriumph);
    if (!isTriumph) _gamePrevFocus->ChangeColor(unlitColor, 0);
    Shaking::Add(unit).StartShaking(fallShakeTime, fallShakeAmount);
    if (tower) return tower->GetTowerImage().SetFadeOut(towerFadeTime);
    effect.SetPosition(effect.Position() + _gamePrevFocus->GetHitOffset(true));
    auto& fade = SpriteFadeEffect::Add(unit);
    fade.SetSpeed(heroFadeTime);
    fade.FadeOut({});
}

void BattleData::GameEndPrevFadeOut() {
    Invoke(&BattleData::EndProcess, 0);
}

void BattleData::EndProcess() {
    PopupLock::Close();
    Time::SetScale(1);
    if (!_designStage->IsTimed() || _victoryPlayTime > 0) return ShowBattleEnd();
    _victoryResult = PlayOnce("Prefab_Fx_BattleEndEvent",
                              _designStage->IsTimeDefence() ? "Ani_Battle_TimeUp" : "Ani_Battle_TimeOver", Object(),
                              {this, &BattleData::EndEvent});
}

void BattleData::EndEvent(SceneObject&) {
    ShowBattleEnd();
}

void BattleData::ShowBattleEnd() {
    if (BattleTestScene::IsCurrent()) return BattleTestScene::StartAgain();
    PopupManager::Instance().Show<PopupBattleEnd>(PopupAnimation::None)->InitPopup(*this);
}

void BattleData::RemoveVictoryResult() {
    if (_victoryResult) _victoryResult->Destroy();
}
