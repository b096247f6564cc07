// The skill of the player's tower: its button, the markers that show its reach, and its effect.

#include "client/battle/field/BattleCalcData.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/battle/units/TowerSkillExplosion.h"
#include "client/battle/units/TowerSkillTornado.h"
#include "client/battle/view/BattleObjectEffect.h"
#include "client/cards/currency/BulletEffect.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/notices/Tutorial.h"
#include "engine/animation/Particles.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UISprite.h"

namespace {

using SkillType = DesignTowerSkillData::SkillType;

enum Text { NotReady = 46088, NobodyInReach = 46100 };

constexpr std::string_view skillNames[] = {"Arrow", "Barrier", "Explosion", "Tornado", "Money"};
// How far the pictures of the markers extend beyond the marked area.
constexpr float skillDistanceOffset = 30, skillAreaOffset = 45;
constexpr float knockBackTime = 0.5f, repeatInterval = 0.1f;

// Returns the living heroes of a side whose bodies touch that range.
UnitList HeroesIn(const UnitList& side, FieldSpan span = {-INFINITY, INFINITY}) {
    UnitList found;
    for (auto unit : side)
        if (Living(unit) && unit->AsHero() && unit->CheckAttackDistance(span)) found.push_back(unit);
    return found;
}

// Returns the leftmost living hero in that range, or null.
const BattleObjectBase* FirstHeroIn(const UnitList& side, FieldSpan span) {
    const BattleObjectBase* first = nullptr;
    for (auto entry : side) {
        const BattleObjectBase* unit = Living(entry);
        if (unit && unit->AsHero() && unit->CheckAttackDistance(span) && (!first || unit->X() < first->X()))
            first = unit;
    }
    return first;
}

void SetX(SceneObject& object, float x) {
    object.SetPosition({x, object.Position().y});
}

void FitRain(SceneObject& effect, float distance) {
    effect.SetPosition({distance / 2, 0});
    effect.SetScale(1);
    auto& rain = effect.Child("arrowrain").Need<Particles>();
    rain.SetShapeScaleX(distance);
    rain.SetEmissionRate(distance / 100 * 4);
}

void FitBarrier(SceneObject& effect, float start, float range) {
    SetX(effect, range / 2 + start);
    auto& lights = effect.Child("Magic_Lighgning_particle").Need<Particles>();
    lights.SetShapeScaleX(range);
    lights.SetEmissionRate(range / 100);
    effect.Child("glow").Need<Particles>().SetStartSizeX(range * 3);
    effect.Child("fog").Need<Particles>().SetShapeRadius(range / 100 * 45);
}

}  // namespace

void BattleObjectTower::InitSkill(SceneObject& form, UISprite& skillDistance, UISprite& skillArea, int stageSize) {
    if (!_isUser || !_designTowerSkill || !_designTowerSkillLevel) return;
    _skillDistance = skillDistance;
    _skillArea = skillArea;
    _stageSize = stageSize;
    _skillAreaStart = X();
    _coolTimeSprite = form.Child("Timer").Need<UISprite>();
    _skillReady = form.Child("Skill_Ready");
    StartCoolTime();

    SceneObject& place = form.Child("SkillPosition");
    place.DestroyChildren();
    SceneObject& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_TowerSkillButton", place);
    ResManager::SetAtlas(card.Child("On/Image").Need<UISprite>(), _designTowerSkill->_sprite);
    card.Child("On/Lv").SetActive(false);
    SceneDirector::BuildButtonMessage(card, {this, &BattleObjectTower::Message});
}

void BattleObjectTower::Message(UIButton&) {
    UseSkill(true);
}

// Starts the cooldown. Also updates the button and the markers, because Update does nothing while the fight is paused.
void BattleObjectTower::StartCoolTime() {
    _coolTime = static_cast<float>(GetCoolTime());
    _coolTimeSprite->Object().SetActive(_coolTime > 0);
    _coolTimeSprite->SetFillAmount(1);
    _skillReady->SetActive(false);
    ShowMarkers(false, false);
}

void BattleObjectTower::UpdateCoolTime() {
    _coolTimeSprite->Object().SetActive(_coolTime > 0);
    if (_coolTime <= 0) return;
    _coolTime -= Time::Delta();
    _coolTimeSprite->SetFillAmount(_coolTime / static_cast<float>(GetCoolTime()));
}

void BattleObjectTower::UpdateSkillArea() {
    if (_skillReady->IsActiveSelf() != PossibleUseSkill()) {
        _skillReady->SetActive(PossibleUseSkill());
        if (PossibleUseSkill() && Tutorial::CheckTutorialLevel(Tutorial::Tower_Skill_Use))
            _skillReady->Child("Tutorial").SetActive(true);
    }
    const DesignTowerSkillLevelData& level = *_designTowerSkillLevel;
    if (level._distance <= 0) return ShowMarkers(false, false);
    if (!PossibleUseSkill()) {
        _waitSkillUseTimeInEnemy = 0;
        return ShowMarkers(false, false);
    }

    const FieldSpan reach = SkillReach();
    const BattleObjectBase* nearest = FirstHeroIn(Opponents(), reach);
    _waitSkillUseTimeInEnemy = nearest ? _waitSkillUseTimeInEnemy + Time::Delta() : 0;

    const bool isArea = level._range > 0 && nearest;
    ShowMarkers(!isArea, isArea);
    if (!isArea) return SetX(_skillDistance->Object(), reach.to + skillDistanceOffset);
    _skillAreaStart = nearest->X();
    SetX(_skillArea->Object(), _skillAreaStart - skillAreaOffset);
    _skillArea->SetWidth(skillAreaOffset + static_cast<float>(level._range));
}

void BattleObjectTower::ShowMarkers(bool isDistance, bool isArea) {
    _skillDistance->Object().SetActive(isDistance);
    _skillArea->Object().SetActive(isArea);
}

FieldSpan BattleObjectTower::SkillReach() const {
    return {X(), std::min(X() + static_cast<float>(_designTowerSkillLevel->_distance), static_cast<float>(_stageSize))};
}

// Returns the range that the skill hits. A limited area starts where the nearest enemy in reach was last seen.
FieldSpan BattleObjectTower::SkillArea() const {
    const DesignTowerSkillLevelData& level = *_designTowerSkillLevel;
    if (level._distance <= 0) return {-INFINITY, INFINITY};
    if (level._range <= 0) return {-INFINITY, SkillReach().to};
    return {_skillAreaStart, _skillAreaStart + static_cast<float>(level._range)};
}

void BattleObjectTower::UseSkill(bool isNormalUse) {
    if (!_skillReady) return;
    if (!PossibleUseSkill()) return isNormalUse ? InstanceMsg::AddMsg(NotReady) : void();

    const SkillType type = _designTowerSkill->_type;
    _skillTargetList = type == SkillType::Barrier ? HeroesIn(Allies()) : HeroesIn(Opponents(), SkillArea());
    if (_designTowerSkillLevel->_distance > 0 && _skillTargetList.empty())
        return isNormalUse ? InstanceMsg::AddMsg(NobodyInReach) : void();

    const int number = static_cast<int>(type);
    SoundManager::Instance().PlaySE(Util::FindEnumValue<Sound>(fmt::format("SE___SE_Battle_TowerSkill_{}", number)));
    AddLog([&] { return fmt::format("타워 스킬 {}", skillNames[number - 1]); });
    StartCoolTime();
    _battleData->_battleCalcData->AddValue(BattleCalcData::Type::TowerSkillCount, 0);
    UseSkillAttackEffect();
    // Tornado and Money do their work through the effect just created.
    if (type != SkillType::Tornado && type != SkillType::Money)
        Invoke(&BattleObjectTower::ActionSkill, _designTowerSkill->_damageCastingTime);
}

void BattleObjectTower::UseSkillAttackEffect() {
    auto row = TableManager::Get<DesignSkillEffect>().GetData(_designTowerSkill->_attackEffect);
    SceneObject* effect = row ? _effects->AddEffect(*row, {}) : nullptr;
    if (!effect) return;

    const DesignTowerSkillLevelData& level = *_designTowerSkillLevel;
    switch (_designTowerSkill->_type) {
        case SkillType::Arrow: return FitRain(*effect, static_cast<float>(level._distance));
        case SkillType::Barrier: return FitBarrier(*effect, _skillAreaStart - X(), static_cast<float>(level._range));
        case SkillType::Explosion: return effect->Add<TowerSkillExplosion>().Init(*_battleData);
        case SkillType::Tornado: return effect->Add<TowerSkillTornado>().Init(*this, static_cast<float>(_stageSize));
        case SkillType::Money:
            effect->SetScale(effect->Scale() * Vec2{-1, 1});
            return effect->Need<BulletEffect>().Play(&_battleData->GetTowerSkillMoneyTarget(),
                                                     {this, &BattleObjectTower::EndUseSkillMoney});
    }
}

// The stone gained here may exceed the maximum.
void BattleObjectTower::EndUseSkillMoney() {
    _battleData->RewardStone(_designTowerSkillLevel->_getStone, false);
    AddLog([&] { return fmt::format("타워 스킬 스톤 획득 {}", _designTowerSkillLevel->_getStone); });
}

void BattleObjectTower::ActionSkill() {
    const DesignTowerSkillLevelData& level = *_designTowerSkillLevel;
    _attackScheduleTargetList.clear();
    for (auto target : std::exchange(_skillTargetList, {})) {
        if (!Living(target)) continue;
        Strike(*target, level._barrierValue);
        if (level._attack > 0 && level._attackCount >= 2) _attackScheduleTargetList.push_back(target);
    }
    if (_attackScheduleTargetList.empty()) return;
    _attackScheduleCount = level._attackCount - 1;
    Invoke(&BattleObjectTower::AttackSchedule, repeatInterval);
}

void BattleObjectTower::AttackSchedule() {
    if (_attackScheduleCount <= 0) return _attackScheduleTargetList.clear();
    for (auto target : _attackScheduleTargetList) {
        if (!Living(target)) continue;
        const std::string log = SkillDamage(*target);
        AddLog([&] { return "타워 스킬 타겟 " + target->GetLogName() + log; });
    }
    --_attackScheduleCount;
    Invoke(&BattleObjectTower::AttackSchedule, repeatInterval);
}

void BattleObjectTower::HitByTornado(BattleObjectBase& target) {
    Strike(target, 0);
}

// A target that fully resists the knock-back or the stun shows no effect.
void BattleObjectTower::Strike(BattleObjectBase& target, float barrierValue) {
    const DesignTowerSkillLevelData& level = *_designTowerSkillLevel;
    std::string log;
    bool isShown = true;
    if (level._knockback > 0) {
        const float move = (target.GetKnockBackResistance().move + 1) * static_cast<float>(level._knockback);
        isShown = move > 0;
        if (isShown) {
            target.KnockBack(move, knockBackTime);
            log += fmt::format(" 넉벡 거리 {} 시간 0.5초", move);
        }
    }
    if (level._stun > 0) {
        const float resistance = target.GetBuffValue(FunctionType::Stun_Resist);
        if (resistance > -1) {
            target.Stun(std::max(target._stunTime, (resistance + 1) * level._stun));
            log += fmt::format(" 스턴 {} 초", target._stunTime);
        } else {
            isShown = false;
        }
    }
    if (level._attack > 0) log += SkillDamage(target);
    if (barrierValue > 0) {
        const auto hp = (Decimal(target._hpMax) * Decimal(barrierValue)).Truncate<int64_t>();
        target.ShieldHP(hp);
        log += fmt::format(" Max HP {} Value {} 보호막 HP {} 실제 적용 {}", target._hpMax, barrierValue, hp,
                           target._shieldHP);
    }
    if (isShown) target.AddEffect(_designTowerSkill->_effect, target.GetSelfHitOffset());
    AddLog([&] { return "타워 스킬 타겟 " + target.GetLogName() + log; });
}

// Deals the skill's damage, which neither defence nor modifiers change. Returns the text for the log.
std::string BattleObjectTower::SkillDamage(BattleObjectBase& target) {
    const int attack = _designTowerSkillLevel->_attack;
    return fmt::format(" 데미지 {} ({})", attack, target.Damage(attack, {}, target.GetHitOffset(true), false));
}

int64_t BattleObjectTower::FindSkillAreaEnemyBattleScore() const {
    if (!_skillReady) return 0;
    FieldSpan area = SkillArea();
    // Auto play also counts enemies under the marker's rim.
    if (_designTowerSkillLevel->_distance > 0 && _designTowerSkillLevel->_range > 0) area.from -= skillAreaOffset;
    int64_t score = 0;
    for (auto unit : HeroesIn(Opponents(), area)) score += unit->GetBattleScore();
    return score;
}

bool BattleObjectTower::CheckEnemyDistance(float distance) const {
    return std::ranges::any_of(Opponents(), [&](Ref<BattleObjectBase> unit) {
        return Living(unit) && unit->AsHero() && unit->LeftEdge() < RightEdge() + distance;
    });
}
