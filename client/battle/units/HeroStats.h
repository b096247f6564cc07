#pragma once

#include <vector>

#include "client/battle/skills/BattleContentsFunction.h"
#include "protocol/owned/Character.h"

// Caches the stats of a character on the field, before buffs. They are needed in every frame and at every hit, but
// change only when a timed modifier or a hot time starts or ends.
class HeroStats {
public:
    HeroStats() = default;
    HeroStats(Shared<Character> character, Character::StageRow stage, BattleContentsFunction& modifiers);

    float AttackSpeed() { return Own().attackSpeed; }
    float MoveSpeed() { return Own().moveSpeed; }
    int AttackDistance() { return Own().attackDistance; }
    // The attack and defence against `other`, or the general values if `other` is null.
    const Decimal& Attack(const Character* other) { return Against(other).attack; }
    const Decimal& Defence(const Character* other) { return Against(other).defence; }

private:
    struct OwnStats {
        float attackSpeed = 0, moveSpeed = 0;
        int attackDistance = 0;
    };
    // The stats against one opponent. Modifiers depend only on its table row, so that is the key.
    struct Matchup {
        int designId;
        Decimal attack, defence;
    };

    const OwnStats& Own() {
        if (_version != _modifiers->StatVersion()) Refresh();
        return _own;
    }
    const Matchup& Against(const Character* other);
    void Refresh();

    Shared<Character> _character;
    Character::StageRow _stage;
    Ref<BattleContentsFunction> _modifiers;
    uint32_t _version = 0;
    OwnStats _own;
    std::vector<Matchup> _matchups;
};
