#include "client/battle/skills/SkillAction.h"

#include <cfloat>

#include "base/Log.h"
#include "base/numbers/Random.h"
#include "base/numbers/TruncToInt.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/common/DesignGameConfig.h"

namespace {

using Type = DesignSkillFunctionData::FunctionType;

// A resistance r multiplies the resisted value by 1 + r, so -1 blocks it completely.
bool Blocks(float resistance) {
    return resistance <= -1;
}

std::optional<Type> ResistanceTo(Type debuff) {
    switch (debuff) {
        case Type::Attack_Debuff: return Type::Attack_Debuff_Resist;
        case Type::Defence_Debuff: return Type::Defence_Debuff_Resist;
        case Type::MoveSpeed_Debuff: return Type::MoveSpeed_Debuff_Resist;
        default: return std::nullopt;
    }
}

int64_t ShareOf(int64_t whole, float share) {
    return (Decimal(whole) * Decimal(share)).Truncate<int64_t>();
}

}  // namespace

SkillAction::SkillAction(BattleObjectBase& self, BattleObjectBase& target, const DesignSkillFunctionData& function,
                         int level)
    : _self(self), _target(target), _function(function), _level(level) {
    if (!self.HasLog()) return;
    _log = fmt::format("{} {} To {}", self.GetLogName(), EnumName(function._functionType), target.GetLogName());
}

template <class... Args>
void SkillAction::Note(fmt::format_string<Args...> format, Args&&... args) {
    if (!_log.empty()) _log += fmt::format(format, std::forward<Args>(args)...);
}

int64_t SkillAction::Apply() {
    using enum DesignSkillFunctionData::FunctionType;
    int64_t damage = 0;
    switch (_function._functionType) {
        case Attack:
        case Multiple_Attack: damage = this->Attack(Value(0), false); break;
        case Critical_Attack: damage = CriticalAttack(); break;
        case Penetrate_Attack: break;  // the shot handles its own hits
        case Burn: DamageOverTime(Burn_Resist); break;
        case Poison: DamageOverTime(Poison_Resist); break;
        case KnockBack: this->KnockBack(); break;
        case Stun: this->Stun(); break;
        case Freeze: this->Freeze(); break;
        case Shield_HP: ShieldHP(); break;
        case Shield_Count: ShieldCount(); break;
        case Shield_Percent: ShieldPercent(); break;
        case Reflect: this->Reflect(); break;
        case KnockBack_Resist: KnockBackResist(); break;
        case Buff_Remover:
        case Debuff_Remover: _target.RemoveBuff(_function); break;
        case Stun_Remover:
        case Freeze_Remover:
        case Shield_HP_Remover:
        case Shield_Count_Remover: RemoveState(); break;
        default: TimedBuff();
    }
    _self.AddLog([&] { return _log; });
    return damage;
}

std::span<const int> SkillAction::DamageEffect() const {
    if (!_function._damageEffect.empty() || !_self.AsHero()) return _function._damageEffect;
    return _self.AsHero()->GetDesignCharacter()->_damageEffect;
}

Vec2 SkillAction::HitOffset() const {
    return _target.GetHitOffset(_self.X() < _target.X());
}

void SkillAction::AddBuff(double value, float time, float count) {
    _target.AddBuff({._designSkillFunction = &_function,
                     ._designBuff = TableManager::Get<DesignBuff>().GetData(_function._buffSkillId),
                     ._skillLevel = _level,
                     ._curTime = time,
                     ._maxTime = time,
                     ._value = value,
                     ._count = count});
}

int64_t SkillAction::FinalDamage(int64_t damage, const Decimal& undefended, const BattleObjectBase& target) {
    if (target._freezeTime > 0) damage = TruncToInt<int64_t>(static_cast<float>(damage) / 2);
    const Decimal minShare = TableManager::Get<DesignGameConfig>().GetGameConfigDecimal("defence_maxRate");
    return std::max(damage, (undefended * minShare).Truncate<int64_t>());
}

int64_t SkillAction::Attack(float coefficient, bool isCritical) {
    const Decimal undefended = Decimal(_self.GetAttack(&_target)) * Decimal(coefficient);
    const int64_t defended = undefended.Truncate<int64_t>() - _target.GetDefence(&_self);
    const int64_t damage = FinalDamage(_self.GetDamageCalc(defended, _target), undefended, _target);
    const int64_t lost = _target.Damage(damage, DamageEffect(), HitOffset(), isCritical);

    _self.AddSkillConditionValue(DesignSkillData::Condition::Attack, 1);
    _target.AddSkillConditionValue(DesignSkillData::Condition::Hit, 1);
    ++_target._hitCount;
    Note(" 데미지 {} ({}){}", damage, lost, isCritical ? " (크리티컬)" : "");
    return damage;
}

int64_t SkillAction::CriticalAttack() {
    // Even a chance of 0 succeeds if 0 is drawn.
    const bool succeeds = Value(1) * 100 >= static_cast<float>(Util::Next(0, 101));
    return succeeds ? Attack(Value(0) * Value(2), Value(2) > 0) : Attack(Value(0), false);
}

void SkillAction::DamageOverTime(Type resist) {
    const float tick = std::trunc(std::max(1.0f, Value(0) * static_cast<float>(_self.GetAttack(&_target))));
    const float resistance = _target.GetBuffValue(resist);
    if (Blocks(resistance)) return;
    const float value = std::trunc((resistance + 1) * tick), count = std::trunc(Value(1));
    AddBuff(value, Value(2), count);
    Note(" 도트데미지 {} 1회시간 {}초 데미지횟수 {}회 저항률 {}%", value, Value(2), count, resistance * 100);
}

void SkillAction::KnockBack() {
    const auto [moveResistance, timeResistance] = _target.GetKnockBackResistance();
    const float time = Value(1) * (timeResistance + 1), move = Value(0) * (moveResistance + 1);
    if (time <= 0 || move <= 0) return;
    _target.KnockBack(move, time);
    _target.AddEffect(DamageEffect(), HitOffset());
    Note(" 거리 {} 시간 {} 거리저항 {} 시간 저항 {}", move, time, moveResistance, timeResistance);
}

void SkillAction::Stun() {
    const float resistance = _target.GetBuffValue(Type::Stun_Resist);
    if (Blocks(resistance)) return;
    const float time = std::max(_target._stunTime, Value(0) * (resistance + 1));
    _target.Stun(time);
    Note(" 시간 {} 저항 {}", time, resistance);
}

void SkillAction::Freeze() {
    const float resistance = _target.GetBuffValue(Type::Freeze_Resist);
    if (Blocks(resistance)) return;
    const float time = Value(0) * (resistance + 1);
    _target.Freeze(time);
    _self._battleData->AddCancelAttackSchedule(_target);
    Note(" 시간 {} 저항 {}", time, resistance);
}

void SkillAction::ShieldHP() {
    _target.ShieldHP(TruncToInt<int64_t>(Value(0)));
    Note(" 보호막 HP {} 실제 적용 {}", Value(0), _target._shieldHP);
}

void SkillAction::ShieldCount() {
    _target.ShieldCount(TruncToInt<int>(Value(0)));
    Note(" 보호막 횟수 {} 실제 적용 {}", Value(0), _target._shieldCount);
}

void SkillAction::ShieldPercent() {
    const int64_t hp = ShareOf(_target._hpMax, Value(0));
    _target.ShieldHP(hp);
    Note(" Max HP {} Value {} 보호막 HP {} 실제 적용 {}", _target._hpMax, Value(0), hp, _target._shieldHP);
}

void SkillAction::Reflect() {
    if (Value(0) <= _target._reflectValue) return;
    _target._reflectValue = Value(0);
    _target._reflectTime = Value(1);
    _target._reflectDistance = Value(2);
    _target.AddBuffEffect(BattleObjectBase::reflectMarker);
    Note(" 반사율 {} 시간 {} 반사 거리 {}", Value(0), Value(1), Value(2));
}

void SkillAction::KnockBackResist() {
    const float timeResistance = std::trunc(Value(1)), time = std::trunc(Value(2));
    AddBuff(Value(0), time, timeResistance);
    Note(" 거리 {} 시간 {} 유지시간 {}", Value(0), timeResistance, time);
}

// Removes a share of the target's stun, freeze or shield. The function's value is that share.
void SkillAction::RemoveState() {
    const float share = Value(0);
    switch (_function._functionType) {
        case Type::Stun_Remover: _target.StunRemove(_target._stunTime * share); break;
        case Type::Freeze_Remover: _target.FreezeRemove(_target._freezeTime * share); break;
        case Type::Shield_HP_Remover: _target.ShieldHPRemove(ShareOf(_target._shieldHP, share)); break;
        default: _target.ShieldCountRemove(static_cast<int>(ShareOf(_target._shieldCount, share)));
    }
    _target.AddEffect(_function._damageEffect, _target.GetSelfHitOffset());
}

void SkillAction::TimedBuff() {
    if (_function._buffSkillId <= 0) return;
    if (_function._value.size() < 2 || _function._plusValue.size() < 2)
        return Log::Warning(fmt::format("value and plusValue count error designSkillFunction id - {}", _function._id));

    float value = Value(0);
    if (auto resist = ResistanceTo(_function._functionType)) {
        const float resistance = _target.GetBuffValue(*resist);
        if (Blocks(resistance)) return;
        value *= resistance + 1;
    }
    if (std::abs(value) < 8 * FLT_TRUE_MIN) return;
    const float time = std::trunc(Value(1));
    AddBuff(value, time, 0);
    Note(" 적용 값 {} 유지시간 {}", value, time);
}
