#pragma once

#include <string>

class BattleData;

// How the automatic player fights. Left as it is, it is what the tutorials teach: everybody in turn, a bigger fire
// while the field is his, and the tower's skill when monsters come near.
class Tactic {
public:
    enum class Summons { InTurn, Cheapest, Toughest };
    enum class Fire { WhileAhead, Never, First };
    enum class Skill { WhenNear, Never };

    Tactic(Summons summons = Summons::InTurn, Fire fire = Fire::WhileAhead, Skill skill = Skill::WhenNear)
        : _summons(summons), _fire(fire), _skill(skill) {}

    std::string NextPress(const BattleData& fight);  // empty while he waits

private:
    bool WantsFire(const BattleData& fight) const;
    size_t ChooseSlot(const BattleData& fight) const;

    Summons _summons;
    Fire _fire;
    Skill _skill;
    size_t _turn = 0;
};
