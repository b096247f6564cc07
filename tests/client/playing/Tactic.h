#pragma once

#include <string>
#include <utility>
#include <vector>

class BattleData;

// How the automatic player fights. Left as it is, it is what the tutorials teach: everybody in turn, a bigger fire
// while the field is his, and the tower's skill when monsters come near.
class Tactic {
public:
    enum class Summons { InTurn, Cheapest, Toughest, CheapestLit, DearestLit, AnyLit, Answering };
    enum class Fire { WhileAhead, Never, First, WhenIdle };  // WhenIdle: when there is nothing else to press
    enum class Skill { WhenNear, Never, AtOnce, ForCrowd };

    Tactic(Summons summons = Summons::InTurn, Fire fire = Fire::WhileAhead, Skill skill = Skill::WhenNear)
        : _summons(summons), _fire(fire), _skill(skill) {}

    std::string NextPress(const BattleData& fight);  // empty while he waits

    // Ways to play that are worth comparing, by their names.
    static const std::vector<std::pair<std::string, Tactic>>& Habits();

private:
    bool WantsSkill(const BattleData& fight) const;
    bool WantsFire(const BattleData& fight) const;
    size_t ChooseSlot(const BattleData& fight) const;
    size_t ChooseAnswer(const BattleData& fight, std::vector<size_t> wanted) const;
    size_t NextInTurn(const BattleData& fight, const std::vector<size_t>& wanted) const;

    Summons _summons;
    Fire _fire;
    Skill _skill;
    size_t _turn = 0;
};
