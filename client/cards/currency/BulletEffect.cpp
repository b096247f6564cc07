#include "client/cards/currency/BulletEffect.h"

#include "base/numbers/Random.h"
#include "client/frame/effects/TimeBomb.h"
#include "client/frame/effects/TweenJump.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

namespace {

float Between(float a, float b) {
    return Mix(a, b, static_cast<float>(Util::GetRandom().NextDouble()));
}

}  // namespace

void BulletEffect::Fields(FieldReader& fields) {
    fields("bullets", _bulletsName);
    fields("showEffect", _showEffectName);
    fields("finishEffect", _finishEffectName);
    fields("appearRangeStart", _appearRangeStart);
    fields("appearRangeEnd", _appearRangeEnd);
    fields("appearHeight", _appearHeight);
    fields("appearDuration", _appearDurationRange);
    fields("appearAcceleration", _appearAcceleration);
    fields("targetDelay", _targetDelay);
    fields("targetHeight", _targetHeight);
    fields("targetDuration", _targetDurationRange);
    fields("targetAcceleration", _targetAcceleration);
    fields("finishEffectRepeatTime", _finishEffectRepeatTime);
}

void BulletEffect::Created() {
    if (!_bulletsName.empty())
        for (auto* bullet : Object().Child(_bulletsName).Children()) _bulletList.push_back(bullet);
    if (!_showEffectName.empty()) _showEffect = Object().Child(_showEffectName);
    if (!_finishEffectName.empty()) _finishEffect = Object().Child(_finishEffectName);
}

void BulletEffect::Play(SceneObject* target, BulletEffectDelegate callback) {
    if (target) _target = target;
    if (!_target) return;
    _targetPosition = _target->WorldPosition();
    _callback = std::move(callback);
    _endBulletCount = 0;
    Object().SetActive(true);
    for (auto& bullet : _bulletList) {
        const Vec2 point{Between(_appearRangeStart.x, _appearRangeEnd.x),
                         Between(_appearRangeStart.y, _appearRangeEnd.y)};
        bullet->SetActive(true);
        bullet->SetPosition({});
        auto& jump = TweenJump::Begin(*bullet, {.duration = Between(_appearDurationRange.x, _appearDurationRange.y),
                                                .end = point,
                                                .height = point.x < 0 ? -_appearHeight : _appearHeight});
        jump.SetAcceleration(_appearAcceleration);
        jump.SetEndDelegate({this, &BulletEffect::EndAppear});
    }
    if (_showEffect) _showEffect->SetActive(true);
}

void BulletEffect::EndAppear(SceneObject& bullet, int, int) {
    if (_target) _targetPosition = _target->WorldPosition();
    auto& jump = TweenJump::Begin(bullet, {.duration = Between(_targetDurationRange.x, _targetDurationRange.y),
                                           .start = bullet.WorldPosition(),
                                           .end = _targetPosition,
                                           .height = bullet.Position().x < 0 ? -_targetHeight : _targetHeight,
                                           .delay = _targetDelay,
                                           .isWorldPos = true});
    jump.SetAcceleration(_targetAcceleration);
    jump.SetEndDelegate({this, &BulletEffect::EndTarget});
}

void BulletEffect::EndTarget(SceneObject& bullet, int, int) {
    bullet.SetActive(false);
    if (_finishEffect && !_finishEffect->IsActiveSelf()) {
        _finishEffect->SetWorldPosition(_targetPosition);
        _finishEffect->SetActive(true);
        _finishTime = 0;
    }
    if (++_endBulletCount < _bulletList.size()) return;
    if (_showEffect) _showEffect->SetActive(false);
    if (auto* bomb = Object().Get<TimeBomb>())
        bomb->StartBomb();
    else
        Object().SetActive(false);
    _callback();
}

void BulletEffect::Update() {
    if (!_finishEffect || !_finishEffect->IsActiveSelf()) return;
    _finishTime += Time::Delta();
    if (_finishTime < _finishEffectRepeatTime) return;
    _finishEffect->SetActive(false);
    _finishTime = 0;
}
