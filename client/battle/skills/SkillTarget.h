#pragma once

#include "client/battle/units/BattleObjectBase.h"

// Finds the targets of a hero's skill by team, reach, filters and priority, and the units around each target.
class SkillTarget {
public:
    struct SkillTargetData {
        struct Target {
            Ref<BattleObjectBase> _target;
            UnitList _rangeList;  // hit along with the target
        };

        Row<DesignSkillData> _designSkill;
        int _skillLevel = 0;
        Row<DesignSkillFunctionData> _designSkillFunction;
        std::vector<Target> _targetList;  // sorted by priority, except for removers
    };

    explicit SkillTarget(BattleObjectHero& hero) : _hero(hero) {}

    // Returns one entry for each function of the skill, even for functions without targets.
    std::vector<SkillTargetData> GetTarget(const DesignSkillData& designSkill) const;

private:
    using Function = DesignSkillFunctionData;
    using Units = std::vector<BattleObjectBase*>;

    static const SkillTargetData* FindTargetGroup(const std::vector<SkillTargetData>& answers,
                                                  const Function& function);
    void FindTargets(SkillTargetData& data) const;
    Units SearchList(const Function& function) const;
    Units DistancehList(Units list, const Function& function) const;
    static Units TargetFilter(Units list, const Function& function);
    static Units RemoverTargetFilter(Units list, const Function& function);
    void PrioritySort(Units& list, const Function& function) const;
    void TargetRange(SkillTargetData& data) const;

    BattleObjectHero& _hero;
};
