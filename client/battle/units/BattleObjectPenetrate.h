#pragma once

#include "base/Shared.h"
#include "client/battle/units/BattleThrowManager.h"

struct Character;
struct DesignCharacterData;

// A shot that flies straight along the field and can hit several opponents on its way. The damage can change from hit
// to hit. The shot copies everything it needs from the attacker, who may die in the meantime.
class BattleObjectPenetrate : public Component {
public:
    void Init(BattleObjectHero& attacker, const ArrowData& arrowData, float speed);

    void Update() override;

private:
    bool Attack();  // returns false once the shot is used up
    bool IsInReach(const BattleObjectBase& unit) const;
    void Hit(BattleObjectBase& unit);

    Ref<BattleData> _battleData;  // null until Init
    Shared<Character> _attackCharacter;
    Row<DesignCharacterData> _designCharacter;
    bool _isUser = true;
    std::string _attackLogName;
    int64_t _attack = 0;
    float _attackOffset = 1;  // factor on the attack
    float _grow = 1;          // further factor, for the next hit
    float _attackGrow = 0;    // added to _grow after every _growCount hits
    int _growCount = 0;       // 0: never
    int _maxAttackCount = 0;  // 0: no limit
    float _size = 0;          // how far the shot reaches ahead
    float _speed = 0;         // positive to the right
    float _distance = 0;      // x where the flight ends
    std::span<const int> _damageEffect;
    std::vector<int64_t> _hitList;  // _createNum of each unit hit so far
};
