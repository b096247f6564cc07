#pragma once

#include "client/battle/units/BattleThrowManager.h"

// Flies in an arc to where the target was at launch, then applies the skill to the target and the units around it.
class BattleObjectArrow : public Component {
public:
    // The flight moves the parent of this object, not the object itself.
    void Init(BattleObjectHero& attacker, const ArrowData& arrowData, float arrowHeight, float arrowSpeed);

private:
    void Hit(SceneObject& holder, int, int);

    Ref<BattleObjectHero> _attacker;
    ArrowData _arrowData;
};
