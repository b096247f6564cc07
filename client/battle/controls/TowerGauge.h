#pragma once

#include <cstdint>

#include "engine/objects/Component.h"

class BattleObjectTower;

// A tower's health under the curtain, where it is seen however far the field is scrolled.
class TowerGauge : public Component {
public:
    void Init(BattleObjectTower& tower);  // one that cannot be hit has none

    void LateUpdate() override;

private:
    Ref<BattleObjectTower> _tower;
    int64_t _shownHP = -1;
};
