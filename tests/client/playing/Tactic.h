#pragma once

#include <string>
#include <utility>
#include <vector>

class BattleData;

// How the automatic player fights. By default it does what the tutorials teach: it summons the heroes in turn, builds
// up the fire while it outnumbers the monsters, and uses the tower's skill when monsters come near.
class Tactic {
public:
    enum class Summons { InTurn, Cheapest, Toughest, CheapestLit, DearestLit, AnyLit, Answering };
    enum class Fire { WhileAhead, Never, First, WhenIdle };  // WhenIdle: when nothing else can be pressed
    enum class Skill { WhenNear, Never, AtOnce, ForCrowd };
    struct Pace {
        float looksOn = 0, press = 2;  // seconds before the first press, and per press
    };

    Tactic(Summons summons = Summons::InTurn, Fire fire = Fire::WhileAhead, Skill skill = Skill::WhenNear)
        : Tactic(summons, fire, skill, Pace{}) {}
    Tactic(Summons summons, Fire fire, Skill skill, Pace pace)
        : _summons(summons), _fire(fire), _skill(skill), _pace(pace) {}

    std::string NextPress(const BattleData& fight);  // empty to wait
    const Pace& GetPace() const { return _pace; }
    // The target is the monster that has to be beaten to win the stage.
    static bool HasTargetCome(const BattleData& fight);
    static void Press(BattleData& fight, const std::string& button);  // for fights that aren't drawn

    // Play styles that are worth comparing, by name.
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
