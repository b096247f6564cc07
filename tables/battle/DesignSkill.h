#pragma once

#include "tables/reading/TableBase.h"

struct DesignSkillFunctionData;

// A skill of a character: when it fires, what it shows, and the functions that it runs.
struct DesignSkillData {
    enum class ActiveTiming { Normal, Immediately };
    enum class Condition { None, AttackSpeed, Attack, Hit, HP_Rate_Less, HP_Rate_Over, Distance };

    // One line of a skill function and the level at which the skill uses it.
    struct Function {
        Row<DesignSkillFunctionData> row;
        int level = 0;
    };

    int _id = 0;
    ActiveTiming _activeTiming{};
    Condition _condition{};
    int _conditionValue = 0;
    int _priority = 0;     // skills with lower values are used first
    int _activeCount = 0;  // uses per battle; 0 for no limit
    float _damageCastingTime = 0;
    bool _coolTimeType = false;  // true: has its own cooldown; false: fires with the character's attacks
    float _coolTime = 0;
    std::string _actionAnimation;
    std::vector<int> _attackEffect;
    std::vector<int> _damageCastingTimeAttackEffect;
    int _arrowEffectStartingPositionX = 0, _arrowEffectStartingPositionY = 0;
    std::vector<int> _skillFunctionId;
    std::vector<int> _skillFunctionLevel;
    float _screenShaking = 0;  // duration in seconds

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _activeTiming, _condition, _conditionValue, _priority, _activeCount, _damageCastingTime,
                    _coolTime, _actionAnimation, _attackEffect, _damageCastingTimeAttackEffect,
                    _arrowEffectStartingPositionX, _arrowEffectStartingPositionY, _skillFunctionLevel, _screenShaking);
        f.Flag1("coolTimeType", self._coolTimeType);
        f("skillFunctionID", self._skillFunctionId);
    }

    std::vector<Function> GetSkillFunction() const;
};
class DesignSkill : public Table<DesignSkillData> {};
