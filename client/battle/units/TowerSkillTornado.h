#pragma once

#include "client/battle/units/BattleObjectBase.h"

// Added to the effect of the tower's tornado skill. Sweeps the whole field and hits each monster once.
class TowerSkillTornado : public Component {
public:
    void Init(BattleObjectTower& tower, float stageSize);

    void Update() override;

private:
    Ref<BattleObjectTower> _tower;
    float _endX = 0;
    UnitList _hitList;
};
