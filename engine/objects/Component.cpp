#include "engine/objects/Component.h"

#include "engine/objects/ComponentSteps.h"
#include "engine/objects/SceneObject.h"

const std::string& Component::Name() const {
    return _object->Name();
}

bool Component::IsActive() const {
    return _isEnabled && _object->IsActive();
}

void Component::SetEnabled(bool isEnabled) {
    if (_isEnabled == isEnabled) return;
    _isEnabled = isEnabled;
    UpdateState();
}

void Component::Wake() {
    if (_isAwake || _hasEnded) return;
    _isAwake = true;
    Guarded(this, "Created", [&] { Created(); });
    UpdateState();
}

void Component::UpdateState() {
    if (!_isAwake || _hasEnded || _isOn == IsActive()) return;
    _isOn = !_isOn;
    if (_isOn)
        Guarded(this, "Enabled", [&] { Enabled(); });
    else
        Guarded(this, "Disabled", [&] { Disabled(); });
}

void Component::End() {
    if (_hasEnded) return;
    _hasEnded = true;
    if (_isOn) Guarded(this, "Disabled", [&] { Disabled(); });
    _isOn = false;
    if (_isAwake) Guarded(this, "Destroyed", [&] { Destroyed(); });
    StopRoutines();
    Vanish();
}

void Component::Delay(DelayKey key, float seconds, float interval, std::function<void()> call) {
    if (!_hasEnded) ComponentSteps::Delay(*this, key, seconds, interval, std::move(call));
}

bool Component::IsDelayed(DelayKey key) const {
    return ComponentSteps::IsDelayed(*this, key);
}

void Component::CancelDelayed(DelayKey key) {
    ComponentSteps::CancelDelayed(*this, key);
}

void Component::CancelInvokes() {
    ComponentSteps::CancelAllDelayed(*this);
}
