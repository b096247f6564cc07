#pragma once

#include "engine/objects/Component.h"

class BattleData;

// On the effect of the tower's explosion: the field shakes when it goes off.
class TowerSkillExplosion : public Component {
public:
    void Init(BattleData& battleData);
};
