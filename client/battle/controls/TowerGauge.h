#pragma once

#include <cstdint>

#include "engine/objects/Component.h"

class BattleObjectTower;

// Shows a tower's health below the curtain, where it stays visible however far the field is scrolled.
class TowerGauge : public Component {
public:
    void Init(BattleObjectTower& tower);  // hidden for a tower that can't be hit

    void LateUpdate() override;

private:
    Ref<BattleObjectTower> _tower;
    int64_t _shownHP = -1;
};
