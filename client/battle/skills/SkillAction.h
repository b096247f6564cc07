#pragma once

#include <fmt/core.h>

#include "base/numbers/Decimal.h"
#include "client/battle/units/BattleObjectBase.h"

// One function of a skill, applied by one unit to one target: damage, a state, a shield, a buff or its removal.
class SkillAction {
public:
    SkillAction(BattleObjectBase& self, BattleObjectBase& target, const DesignSkillFunctionData& function, int level);

    int64_t Apply();  // returns the damage of an attack, before shields, or 0 for anything else

    // Returns the final damage of a hit. `damage` already includes defence and modifiers. A frozen target takes half of
    // it, but every hit does at least a fixed share of `undefended`.
    static int64_t FinalDamage(int64_t damage, const Decimal& undefended, const BattleObjectBase& target);

private:
    using Type = DesignSkillFunctionData::FunctionType;

    float Value(size_t index) const { return _function.Value(index, _level); }
    std::span<const int> DamageEffect() const;
    Vec2 HitOffset() const;
    void AddBuff(double value, float time, float count);
    template <class... Args>
    void Note(fmt::format_string<Args...> format, Args&&... args);

    int64_t Attack(float coefficient, bool isCritical);
    int64_t CriticalAttack();
    void DamageOverTime(Type resist);
    void KnockBack();
    void Stun();
    void Freeze();
    void ShieldHP();
    void ShieldCount();
    void ShieldPercent();
    void Reflect();
    void KnockBackResist();
    void RemoveState();
    void TimedBuff();

    BattleObjectBase& _self;
    BattleObjectBase& _target;
    const DesignSkillFunctionData& _function;
    int _level;
    std::string _log;  // stays empty if there is no log
};
