#include "client/frame/effects/TweenJump.h"

#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

TweenJump& TweenJump::Get(SceneObject& target) {
    return target.GetOrAdd<TweenJump>();
}

TweenJump& TweenJump::Begin(SceneObject& target, const Jump& jump) {
    auto& tween = Get(target);
    tween.SetJump(jump);
    return tween;
}

void TweenJump::Remove(SceneObject& target) {
    if (auto* tween = target.Get<TweenJump>()) tween->Component::Remove();
}

void TweenJump::SetJump(const Jump& jump) {
    _jump = jump;
    _startPosition = _previousPos = jump.start;
    _endPos = jump.end - jump.start;
    _elapsed = 0;
    _isJump = true;
    SetPosition(jump.start);
}

void TweenJump::SetAcceleration(float accelerationValue) {
    _acceleration = 0;
    _isAcceleration = true;
    _accelerationValue = accelerationValue;
}

Vec2 TweenJump::Position() const {
    return _jump.isWorldPos ? Object().WorldPosition() : Object().Position();
}

void TweenJump::SetPosition(Vec2 position) {
    if (_jump.isWorldPos)
        Object().SetWorldPosition(position);
    else
        Object().SetPosition(position);
}

// Advances the move and returns its progress from 0 to 1. A move without a duration is over at once.
float TweenJump::Progress() {
    _elapsed += Time::Delta();
    if (_elapsed >= _jump.duration) return 1;
    if (_isAcceleration) {
        float faster = _accelerationValue * std::clamp(_acceleration / _jump.duration, 0.0f, 1.0f);
        _acceleration += Time::Delta();
        _elapsed += Time::Delta() * faster;
    }
    return std::min(_elapsed / _jump.duration, 1.0f);
}

void TweenJump::Update() {
    if (!_isJump) return;
    if (_jump.delay > 0) {
        _jump.delay = std::max(_jump.delay - Time::Delta(), 0.0f);
        return;
    }
    float progress = Progress(), whole;
    float phase = std::modf(progress * float(_jump.jumps), &whole);
    float arc = 4 * _jump.height * phase * (1 - phase);
    Vec2 offset = _endPos * progress + (_isWidth ? Vec2{arc, 0} : Vec2{0, arc});

    _startPosition += Position() - _previousPos;
    _previousPos = _startPosition + offset;
    SetPosition(_previousPos);
    if (progress >= 1) Bounce();
}

void TweenJump::Bounce() {
    if (_jump.bounce <= 0) {
        _isJump = false;
        SetPosition(GetEndPos());
        return _endDelegate(Object(), _userData1, _userData2);
    }
    constexpr float hop = 0.07f, minLength = 0.00001f;
    Ref<TweenJump> self = *this;
    _bounceDelegate(Object(), _jump.bounce, _userData1, _userData2);
    if (!self || !_isJump) return;

    Vec2 position = Position();
    float length = _endPos.Length();
    Jump next = _jump;
    next.duration *= 0.65f;
    next.start = position;
    next.end = position + (length > minLength ? _endPos / length * hop : Vec2{});
    next.height *= 0.2f;
    next.jumps = 1;
    next.delay *= 0.2f;
    --next.bounce;
    SetJump(next);
}
