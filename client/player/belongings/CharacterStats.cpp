#include "protocol/owned/Character.h"
#include "rules/ContentFunction.h"
#include "rules/EventBuffManager.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"

namespace {

using Buff = EventBuff::type;
using Stat = ContentFunction::Type;

// Hot times only affect the player's characters.
EventBuffManager::Groups RunningGroups(const Character& character, Buff type) {
    if (!character._isUser) return {};
    return EventBuffManager::Instance().GetClientBuffGroupList({type});
}

EventBuffUserValue UserValue(const Character& character) {
    return {._characterId = character._designId, ._characterLevel = character._level};
}

// How much the running hot times change a stat, cut to a whole number.
Decimal GetBuff(const Character& character, Buff type, const Decimal& value) {
    return Decimal(EventBuffManager::GetValue(RunningGroups(character, type), value, type, UserValue(character)));
}

Decimal GetValue(const Character& character, Stat stat, const Decimal& base, Character::StageRow stage,
                 const Character* target) {
    return ContentFunction::GetValue(stat, base, {.character = &character, .stage = stage, .target = target});
}

// For stats that only concern the character itself.
Decimal GetValue(const Character& character, Stat stat, const Decimal& base, Character::StageRow stage) {
    return GetValue(character, stat, base, stage, &character);
}

}  // namespace

Decimal Character::GetGrowStat(float grow) const {
    auto upgrade = GetDesignCharacterUpgrade();
    int64_t points = upgrade ? upgrade->_plusStat : 0;
    if (!_isUser) {
        points += _level - 1;
    } else if (auto level = GetDesignCharacterLevel()) {
        points += level->_plusStat;
    }
    return Decimal(grow) * Decimal(points);
}

Decimal Character::GetHpBase() const {
    auto row = GetDesignCharacter();
    return Decimal(row->_hp) + GetGrowStat(row->_growHp);
}

Decimal Character::GetHp(StageRow stage) const {
    auto hp = GetValue(*this, Stat::character_hp, GetHpBase(), stage);
    return hp + GetBuff(*this, Buff::battle_stat_hp_up, hp);
}

Decimal Character::GetAttackBase() const {
    auto row = GetDesignCharacter();
    return Decimal(row->_attack) + GetGrowStat(row->_growAttack);
}

Decimal Character::GetAttack(StageRow stage, StatTarget target) const {
    auto attack = GetValue(*this, Stat::character_attack, GetAttackBase(), stage, target.hero);
    attack = GetValue(*this, Stat::character_attack_down, attack, stage, target.hero);
    return attack + GetBuff(*this, Buff::battle_stat_attack_up, attack);
}

Decimal Character::GetDefenceBase() const {
    auto row = GetDesignCharacter();
    return Decimal(row->_defence) + GetGrowStat(row->_growDefence);
}

Decimal Character::GetDefence(StageRow stage, StatTarget target) const {
    auto defence = GetValue(*this, Stat::character_defence, GetDefenceBase(), stage, target.hero);
    return defence + GetBuff(*this, Buff::battle_stat_defence_up, defence);
}

float Character::GetAttackSpeedBase() const {
    auto row = GetDesignCharacter();
    return (Decimal(row->_attackSpeed) + GetGrowStat(row->_growAttackSpeed)).ToFloat();
}

float Character::GetAttackSpeed(StageRow stage) const {
    auto speed = GetValue(*this, Stat::character_attackSpeed, Decimal(GetAttackSpeedBase()), stage);
    // Attacks per second are a small number, so a bonus cut to a whole number would be lost.
    const auto type = Buff::battle_stat_attack_speed_up;
    const Decimal ratio = EventBuffManager::GetBuffValue(RunningGroups(*this, type), type, UserValue(*this));
    return (speed + speed * std::max(ratio, Decimal())).ToFloat();
}

float Character::GetMoveSpeedBase() const {
    return GetDesignCharacter()->_moveSpeed;
}

float Character::GetMoveSpeed(StageRow stage) const {
    auto speed = GetValue(*this, Stat::character_moveSpeed, Decimal(GetMoveSpeedBase()), stage);
    return (speed + GetBuff(*this, Buff::battle_stat_move_speed_up, speed)).ToFloat();
}

int Character::GetAttackDistance(StageRow stage) const {
    auto base = Decimal(GetDesignCharacter()->_attackDistance);
    return GetValue(*this, Stat::character_attackDistance, base, stage).Truncate<int>();
}

int Character::GetSummonPriceBase() const {
    return GetDesignCharacter()->_summonPrice;
}

int Character::GetSummonPrice(StageRow stage) const {
    auto price = GetValue(*this, Stat::summon_price, Decimal(GetSummonPriceBase()), stage);
    price -= GetBuff(*this, Buff::battle_spawn_price_down, price);
    return std::max(price.Truncate<int>(), GetDesignCharacter()->GetDefaultSummonPrice());
}

int Character::GetSummonCoolTimeBase() const {
    return GetDesignCharacter()->_summonCoolTime;
}

int Character::GetSummonCoolTime(StageRow stage) const {
    auto time = GetValue(*this, Stat::summon_time, Decimal(GetSummonCoolTimeBase()), stage);
    time -= GetBuff(*this, Buff::battle_spawn_time_down, time);
    return std::max(time.Truncate<int>(), GetDesignCharacter()->GetDefaultSummonCoolTime());
}

int64_t Character::GetDamageCalc(int64_t damage, StageRow stage, StatTarget target) const {
    auto total = ContentFunction::GetTotal(Stat::damage_up, {.character = this, .stage = stage, .target = target.hero});
    // An enemy's tower has nothing that reduces damage.
    if (target.hero || target.isPlayerTower)
        total +=
            ContentFunction::GetTotal(Stat::damage_down, {.character = target.hero, .stage = stage, .target = this});
    return total.Apply(Decimal(damage)).Truncate<int64_t>();
}

void Character::InitAutoPlayInfo(StageRow stage, int64_t summonDPSAverage) {
    _dps = (GetAttack(stage, {}) * Decimal(GetAttackSpeed(stage))).Truncate<int64_t>();
    _autoDefence = GetDefence(stage, {}).Truncate<int64_t>();
    _autoHP = GetHp(stage).Truncate<int64_t>();

    const float damage = std::max(1.0f, static_cast<float>(summonDPSAverage - _autoDefence));
    const auto score = static_cast<__int128>(_autoHP) * _dps / Decimal(damage).Truncate<int64_t>();
    _battleScore = static_cast<int64_t>(std::clamp<__int128>(score, INT64_MIN, INT64_MAX));
}
