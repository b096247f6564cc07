#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "tables/battle/DesignSkill.h"

class BattleObjectHero;

// Which of a hero's skills fire now. Each has a cool time of its own or goes by the clock of the plain attack.
class SkillCondition : public Component {
public:
    using Skills = std::vector<Row<DesignSkillData>>;

    static SkillCondition& Get(BattleObjectHero& hero);  // added when there is none

    // What is answered counts as used. Of the normal timing it is one at most; nothing for a dead hero.
    Skills FindUseSkill(DesignSkillData::ActiveTiming activeTiming);
    bool HasImmediateSkill() const { return _hasImmediateSkill; }  // that is not used up
    void AddConditionValue(DesignSkillData::Condition conditionType, int count);
    void SetLock(bool isLock) { _isLock = isLock; }  // the clocks stand still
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
