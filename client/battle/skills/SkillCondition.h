#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "tables/battle/DesignSkill.h"

class BattleObjectHero;

// Decides which skills a hero uses now. Each skill has its own cooldown or follows the timer of the normal attack.
class SkillCondition : public Component {
public:
    using Skills = std::vector<Row<DesignSkillData>>;

    static SkillCondition& Get(BattleObjectHero& hero);  // adds the component if it is missing

    // Returns the skills to use now, and counts them as used. ActiveTiming::Normal gives one at most, a dead hero none.
    Skills FindUseSkill(DesignSkillData::ActiveTiming activeTiming);
    bool HasImmediateSkill() const { return _hasImmediateSkill; }  // whether an immediate skill has uses left
    void AddConditionValue(DesignSkillData::Condition conditionType, int count);
    void SetLock(bool isLock) { _isLock = isLock; }  // stops all timers
    float GetAttackSpeed() const;                    // seconds from one attack to the next

    void Update() override;

private:
    struct SkillConditionData {
        Row<DesignSkillData> _designSkill;
        int _conditionValue = 0;
        int _activeCount = 0;
        float _coolTime = 0, _coolTimeMax = 0;
    };

    void Init(BattleObjectHero& hero);
    void FindImmediateSkill();
    static bool IsUsedUp(const SkillConditionData& skill);
    bool IsReady(const SkillConditionData& skill) const;
    bool MeetsCondition(SkillConditionData& skill);
    void CountUse(SkillConditionData& skill);

    BattleObjectHero* _hero = nullptr;  // on the same object
    float _attackSpeedTime = 0;
    std::vector<SkillConditionData> _skillConditionData;
    bool _hasImmediateSkill = false;
    bool _isLock = false;
};
