#include "client/frame/effects/Shaking.h"

#include <numbers>

#include "base/numbers/Random.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

namespace {

// Returns a random point in a ball of radius 1, as seen from the front: points near the middle are more likely than
// points at the rim.
Vec2 RandomPoint() {
    // Shaking has its own generator, because it must not change the random numbers of a fight.
    static Random generator(1);
    auto random = [] { return float(generator.NextDouble()); };
    float height = 2 * random() - 1, turn = 2 * std::numbers::pi_v<float> * random();
    float radius = std::cbrt(random()) * std::sqrt(1 - height * height);
    return {radius * std::cos(turn), radius * std::sin(turn)};
}

}  // namespace

Shaking& Shaking::Add(SceneObject& target) {
    if (auto* running = target.Get<Shaking>()) running->StopShaking();
    auto& shaking = target.GetOrAdd<Shaking>();
    shaking.Init();
    return shaking;
}

void Shaking::Init() {
    _originalPos = Object().Position();
}

void Shaking::StartShaking(float time, float shakeAmount) {
    _time = time;
    _shakeAmount = shakeAmount;
    _shaking = true;
}

void Shaking::StopShaking() {
    _shaking = false;
    _time = 0;
    Object().SetPosition(_originalPos);
}

void Shaking::Freeze(bool freezeX, bool freezeY) {
    _free = {freezeX ? 0.0f : 1.0f, freezeY ? 0.0f : 1.0f};
}

void Shaking::Update() {
    if (!_shaking) return;
    if (_time <= 0) return StopShaking();
    Object().SetPosition(_originalPos + RandomPoint() * _shakeAmount * _free);
    _time -= Time::Delta();
}
