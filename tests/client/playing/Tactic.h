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
    struct Pace {
        float looksOn = 0, press = 2;  // seconds before his first press, and for each
    };

    Tactic(Summons summons = Summons::InTurn, Fire fire = Fire::WhileAhead, Skill skill = Skill::WhenNear)
        : Tactic(summons, fire, skill, Pace{}) {}
    Tactic(Summons summons, Fire fire, Skill skill, Pace pace)
        : _summons(summons), _fire(fire), _skill(skill), _pace(pace) {}

    std::string NextPress(const BattleData& fight);  // empty while he waits
    const Pace& GetPace() const { return _pace; }
    static bool HasTargetCome(const BattleData& fight);               // whom the stage asks to beat
    static void Press(BattleData& fight, const std::string& button);  // in a fight that nobody draws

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
    Pace _pace;
    size_t _turn = 0;
};
