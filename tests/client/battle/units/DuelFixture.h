#pragma once

#include <deque>

#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "support/client/BattleFixture.h"

// An empty field, 1440 wide, with towers 200 wide and without waves. The dummies on it have round numbers: 10000
// health, 1000 attack, no defence, a width of 100, a reach of 200, and one attack a second that lands after half a
// second. Only Walker moves. A dummy has no skills except those that a test gives it. Whatever the defence, a hit deals
// at least a tenth of its damage.
class DuelFixture : public BattleFixture {
protected:
    using Type = DesignSkillFunctionData::FunctionType;
    using Hero = BattleObjectHero;
    enum Dummy { Plain = 901, Armoured, Flyer, Walker };  // Armoured: 400 defence, fame 3. Walker: 120 units a second.

    // Starts the fight. `rows` are added to the shipped table with the same file name.
    void Begin(const std::vector<TableFile>& rows = {});
    // Starts the fight with a skill 1 that has these attributes. It runs function 1, which has these lines.
    void BeginWithSkill(const std::string& skill, const std::vector<std::string>& lines);

    Hero& Ally(float x, std::vector<int> skills = {}, int dummy = Plain) { return Put(true, x, skills, dummy); }
    Hero& Enemy(float x, std::vector<int> skills = {}, int dummy = Plain) { return Put(false, x, skills, dummy); }

    // Creates a skill function that is in no table, with an id of its own.
    DesignSkillFunctionData& Function(Type type, std::vector<float> values, int buffId = 1);
    int64_t Act(Hero& self, BattleObjectBase& target, Type type, std::vector<float> values, int buffId = 1) {
        return self.ActionSkill(target, Function(type, std::move(values), buffId), 1);
    }

    static int64_t Lost(const BattleObjectBase& unit) { return unit._hpMax - unit._hp; }
    static bool HasMarker(const BattleObjectBase& unit, const std::string& name);
    static std::vector<std::string> Numbers(const BattleObjectBase& unit);  // shown above the unit, sorted
    // Runs `frameCount` frames and returns those in which the unit loses health, counting from 1.
    static std::vector<int> FramesOfHits(const BattleObjectBase& unit, int frameCount);

private:
    Hero& Put(bool isUser, float x, std::vector<int> skills, int dummy);

    std::deque<DesignSkillFunctionData> _functions;
};
