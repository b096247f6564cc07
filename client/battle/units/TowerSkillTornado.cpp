#include "client/battle/units/TowerSkillTornado.h"

#include "base/Contains.h"
#include "client/battle/units/BattleObjectTower.h"
#include "client/battle/view/BattleObjectEffect.h"
#include "engine/objects/Time.h"

namespace {

constexpr float hitSize = 5, speed = 800, overshoot = 200;

}  // namespace

void TowerSkillTornado::Init(BattleObjectTower& tower, float stageSize) {
    _tower = tower;
    _endX = stageSize + overshoot;
    BattleObjectEffect::RemoveTimeBomb(Object());
}

void TowerSkillTornado::Update() {
    if (!_tower) return;
    Vec2 position = Object().Position();
    // Iterate over a copy, because killed units are removed from the list.
    for (auto unit : UnitList(_tower->Opponents())) {
        if (!Living(unit) || unit->AsTower() || unit->LeftEdge() > position.x + hitSize) continue;
        if (Util::Contains(_hitList, unit)) continue;
        _hitList.push_back(unit);
        _tower->HitByTornado(*unit);
    }
    position.x += speed * Time::Delta();
    Object().SetPosition(position);
    if (position.x >= _endX) Object().Destroy();
}
