#include "client/frame/effects/TimeBomb.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

void TimeBomb::Fields(FieldReader& fields) {
    fields("time", _time);
}

void TimeBomb::Update() {
    if (!_isStart) return;
    _time -= Time::Delta();
    if (_time <= 0) Object().Destroy();
}
