#include "client/battle/view/BattleBackground.h"

#include "engine/objects/SceneObject.h"

void BattleBackground::Init(SceneObject& target, Movement movement, float offset) {
    _target = target;
    _movement = movement;
    _offset = offset;
}

void BattleBackground::UpdatePosition() {
    if (!_target) return;
    const Vec2 followed = _target->Position(), scale = Object().Parent()->Scale();
    const bool isFree = _movement == Movement::Unrestricted;
    Vec2 position = Object().Position();
    if (isFree || _movement == Movement::Horizontal) position.x = followed.x / scale.x * _offset;
    if (isFree || _movement == Movement::Vertical) position.y = _offset * followed.y / scale.y;
    Object().SetPosition(position);
}
