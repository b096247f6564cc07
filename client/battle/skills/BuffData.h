#pragma once

#include "tables/battle/DesignSkillEffect.h"
#include "tables/battle/DesignSkillFunction.h"

// A lasting effect on a unit: a changed stat, a resistance, or damage over time.
struct BuffData {
    Row<DesignSkillFunctionData> _designSkillFunction;
    Row<DesignBuffData> _designBuff;  // null for a buff without icon, type and id
    int _skillLevel = 0;
    float _curTime = 0, _maxTime = 0;  // seconds left until the end or the next tick, and in total
    double _value = 0;                 // relative change (0.2 means +20 %), or the damage of a tick
    float _count = 0;                  // ticks left, or the resistance to a knock-back's duration
};

// Buffs play their action effect when they act. Use Reading to look up a value without the effect, for example in every
// frame or for sorting.
enum class BuffQuery { Acting, Reading };

// Returns the type of buff that a remover removes if it names no ids.
inline DesignBuffData::BuffType RemovedKind(const DesignSkillFunctionData& remover) {
    const bool isForDebuffs = remover._functionType == DesignSkillFunctionData::FunctionType::Debuff_Remover;
    return isForDebuffs ? DesignBuffData::BuffType::DeBuff : DesignBuffData::BuffType::Buff;
}
