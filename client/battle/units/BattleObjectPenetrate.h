#pragma once

#include "base/Shared.h"
#include "client/battle/units/BattleThrowManager.h"

struct Character;
struct DesignCharacterData;

// A shot that flies straight along the field and hits every opponent on its way, each less or more than the one before.
// It takes all it needs with it, for its shooter may die meanwhile.
class BattleObjectPenetrate : public Component {
public:
    void Init(BattleObjectHero& attacker, const ArrowData& arrowData, float speed);

    void Update() override;

private:
    bool Attack();  // false: it is spent
    bool IsInReach(const BattleObjectBase& unit) const;
    void Hit(BattleObjectBase& unit);

    Ref<BattleData> _battleData;  // none until it is fired
    Shared<Character> _attackCharacter;
    Row<DesignCharacterData> _designCharacter;
    bool _isUser = true;
    std::string _attackLogName;
    int64_t _attack = 0;
    float _attackOffset = 1;  // times the attack
    float _grow = 1;          // times that, for the next one who is hit
    float _attackGrow = 0;    // is added to it after every so many hits
    int _growCount = 0;       // 0: never
    int _maxAttackCount = 0;  // 0: no limit
    float _size = 0;          // how far it reaches ahead
    float _speed = 0;         // to the right
    float _distance = 0;      // x of its end
    std::span<const int> _damageEffect;
    std::vector<int64_t> _hitList;  // by number of creation
};
