#pragma once

#include <functional>
#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Geometry.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Routine.h"

class FieldReader;
class SceneObject;

// A piece of behaviour attached to a scene object. Derived classes override the steps they need and reach everything
// else through Object(). In a derived class, Component must be the first base.
class Component : public Referable {
public:
    // The order of animation in each frame: all clips first, then all tweens, and so on.
    enum class AnimationStage { Clip, Tween, Skeleton, Particles };
    static constexpr AnimationStage Stage = AnimationStage::Clip;

    virtual ~Component() = default;

    // Reads the attributes given by the template. An override first calls the Fields of its base class, unless that is
    // Component itself.
    virtual void Fields(FieldReader&) {}

    // Steps, in the order of a component's life. Created is called once the object and everything around it exist, even
    // if the object is hidden. Hidden objects and disabled components get none of the per-frame steps.
    virtual void Created() {}
    virtual void Enabled() {}
    virtual void FirstFrame() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void Animate() {}  // after all LateUpdates, in the order of Stage
    virtual void Disabled() {}
    virtual void Destroyed() {}
    virtual void Paused() {}
    virtual void Resumed() {}

    // Touch and wheel events on this object. Only objects with a BoxCollider get them. OnPress(false) is the release.
    virtual void OnPress(bool) {}
    virtual void OnDrag(Vec2) {}  // the movement since the last call, in design units
    virtual void OnClick() {}
    virtual void OnScroll(float) {}

    SceneObject& Object() const { return *_object; }
    const std::string& Name() const;  // the object's name

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    bool IsActive() const;  // enabled, on an object that is active in the hierarchy

    // Removes this component; the object stays.
    void Remove();

    // Delayed calls, in scaled time. They keep running while the object is hidden, and end with the component. A delay
    // of 0 seconds means the next frame. IsInvoking and CancelInvoke find a call by its member function.
    template <class Class>
    void Invoke(void (Class::*method)(), float seconds) {
        Class* self = static_cast<Class*>(this);
        Delay(Key(method), seconds, 0, [self, method] { (self->*method)(); });
    }
    template <class Class>
    void InvokeRepeating(void (Class::*method)(), float seconds, float interval) {
        Class* self = static_cast<Class*>(this);
        Delay(Key(method), seconds, interval, [self, method] { (self->*method)(); });
    }
    void Invoke(std::function<void()> call, float seconds) { Delay(nullptr, seconds, 0, std::move(call)); }
    template <class Class>
    bool IsInvoking(void (Class::*method)()) const {
        return IsDelayed(Key(method));
    }
    template <class Class>
    void CancelInvoke(void (Class::*method)()) {
        CancelDelayed(Key(method));
    }
    void CancelInvokes();

    // Starts a routine and runs it at once up to its first wait. The routine ends with this component.
    Routines::Id Run(Routine routine) { return Routines::Start(*this, std::move(routine)); }
    void StopRoutines() { Routines::StopAll(*this); }

private:
    friend class SceneObject;
    friend class ComponentSteps;
    using DelayKey = void (Component::*)();

    template <class Class>
    static DelayKey Key(void (Class::*method)()) {
        return static_cast<DelayKey>(method);
    }
    void Delay(DelayKey key, float seconds, float interval, std::function<void()> call);
    bool IsDelayed(DelayKey key) const;
    void CancelDelayed(DelayKey key);

    void Wake();         // calls Created, once
    void UpdateState();  // calls Enabled or Disabled if IsActive() has changed
    void End();          // calls Disabled and Destroyed, then makes every Ref to this component null

    SceneObject* _object = nullptr;
    bool _isEnabled = true;
    bool _isAwake = false;
    bool _isOn = false;  // Enabled was called, Disabled not yet
    bool _hasHadFirstFrame = false;
    bool _hasEnded = false;
    unsigned char _steps = 0;
};
