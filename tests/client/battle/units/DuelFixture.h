#pragma once

#include <deque>

#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "support/client/BattleFixture.h"

// A field 1440 wide without waves, with towers 200 wide, and on it dummies with round numbers: 10000 health, 1000
// attack, no defence, a body 100 wide, a reach of 200, one attack a second that lands after half a second. They stand
// where they are put, and have no skills but those that they are given. No hit is less than a tenth of what it would be
// without defence.
class DuelFixture : public BattleFixture {
protected:
    using Type = DesignSkillFunctionData::FunctionType;
    using Hero = BattleObjectHero;
    enum Dummy { Plain = 901, Armoured, Flyer, Walker };  // 400 defence and fame 3; in the air; 120 a second

    // Rows are added to the tables that ship, by the name of their file.
    void Begin(const std::vector<TableFile>& rows = {});
    // Skill 1 with these attributes runs function 1 with these lines.
    void BeginWithSkill(const std::string& skill, const std::vector<std::string>& lines);

    Hero& Ally(float x, std::vector<int> skills = {}, int dummy = Plain) { return Put(true, x, skills, dummy); }
    Hero& Enemy(float x, std::vector<int> skills = {}, int dummy = Plain) { return Put(false, x, skills, dummy); }

    // A function that no table holds, each with an id of its own.
    DesignSkillFunctionData& Function(Type type, std::vector<float> values, int buffId = 1);
    int64_t Act(Hero& self, BattleObjectBase& target, Type type, std::vector<float> values, int buffId = 1) {
        return self.ActionSkill(target, Function(type, std::move(values), buffId), 1);
    }

    static int64_t Lost(const BattleObjectBase& unit) { return unit._hpMax - unit._hp; }
    static bool HasMarker(const BattleObjectBase& unit, const std::string& name);
    static std::vector<std::string> Numbers(const BattleObjectBase& unit);  // that are shown above it, sorted
    // The frames from now, counting from 1, in which it loses health.
    static std::vector<int> FramesOfHits(const BattleObjectBase& unit, int frameCount);

private:
    Hero& Put(bool isUser, float x, std::vector<int> skills, int dummy);

    std::deque<DesignSkillFunctionData> _functions;
};
