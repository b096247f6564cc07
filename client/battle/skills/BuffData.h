#pragma once

#include "tables/battle/DesignSkillEffect.h"
#include "tables/battle/DesignSkillFunction.h"

// Something that lasts on a unit: a changed stat, a resistance, or damage over time.
struct BuffData {
    Row<DesignSkillFunctionData> _designSkillFunction;
    Row<DesignBuffData> _designBuff;  // none: it has no icon, kind or id
    int _skillLevel = 0;
    float _curTime = 0, _maxTime = 0;  // until it ends, or until its next tick
    double _value = 0;                 // a share of a stat, or the damage of a tick
    float _count = 0;                  // ticks that are left, or the resistance to a knock-back's time
};

// Buffs show their action effect when they act. Who only reads them, every frame or to sort by them, shows none.
enum class BuffQuery { Acting, Reading };

// What a remover takes off when it names no ids.
inline DesignBuffData::BuffType RemovedKind(const DesignSkillFunctionData& remover) {
    const bool isForDebuffs = remover._functionType == DesignSkillFunctionData::FunctionType::Debuff_Remover;
    return isForDebuffs ? DesignBuffData::BuffType::DeBuff : DesignBuffData::BuffType::Buff;
}
