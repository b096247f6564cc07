#pragma once

#include "engine/objects/Component.h"

class BattleData;

// Added to the effect of the tower's explosion skill. Shakes the field when the explosion goes off.
class TowerSkillExplosion : public Component {
public:
    void Init(BattleData& battleData);
};
