#include "client/frame/TimeBomb.h"

#include "engine/FieldReader.h"
#include "engine/SceneObject.h"
#include "engine/Time.h"

void TimeBomb::Fields(FieldReader& fields) {
    fields("time", _time);
}

void TimeBomb::Update() {
    if (!_isStart) return;
    _time -= Time::Delta();
    if (_time <= 0) Object().Destroy();
}
