#pragma once

#include "client/battle/units/BattleThrowManager.h"

// Flies in an arc to where its target stood, and there applies its function to the target and to those around it.
class BattleObjectArrow : public Component {
public:
    // Its object's parent is what moves.
    void Init(BattleObjectHero& attacker, const ArrowData& arrowData, float arrowHeight, float arrowSpeed);

private:
    void Hit(SceneObject& holder, int, int);

    Ref<BattleObjectHero> _attacker;
    ArrowData _arrowData;
};
