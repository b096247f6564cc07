#pragma once

#include <functional>
#include <string>

#include "engine/objects/Callback.h"
#include "engine/objects/Geometry.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Routine.h"

class FieldReader;
class SceneObject;

// A part of a scene object with a life of its own. Derived classes override the steps that they need; whatever else
// there is to ask stands at the object. In a derived class Component must be the first base.
class Component : public Referable {
public:
    // Within a frame, all clips move before all tweens, and so on.
    enum class AnimationStage { Clip, Tween, Skeleton, Particles };
    static constexpr AnimationStage Stage = AnimationStage::Clip;

    virtual ~Component() = default;

    // Reads the attributes that a template gives. Call the base's first.
    virtual void Fields(FieldReader&) {}

    // Steps, in the order of a life. The object and its surroundings are complete when Created is called, also below
    // a hidden parent. A hidden object or a disabled component takes none of the frame's steps.
    virtual void Created() {}
    virtual void Enabled() {}
    virtual void FirstFrame() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void Animate() {}  // after every LateUpdate, in the order of Stage
    virtual void Disabled() {}
    virtual void Destroyed() {}
    virtual void Paused() {}
    virtual void Resumed() {}

    // What the finger does to this object. Only objects with a BoxCollider are touched.
    virtual void OnPress(bool) {}
    virtual void OnDrag(Vec2) {}  // in design units
    virtual void OnClick() {}
    virtual void OnScroll(float) {}

    SceneObject& Object() const { return *_object; }
    const std::string& Name() const;  // the object's

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    bool IsActive() const;  // enabled, on an object that is active in the hierarchy

    // Removes this component; the object stays.
    void Remove();

    // Delayed calls, in scaled time. They go on while the object is hidden and die with the component. A call of 0
    // seconds comes in the next frame. The member function is also the key to ask for it or to cancel it.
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

    // Starts a step function of this component, at once up to its first wait. It dies with the component.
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

    void Wake();         // Created, once
    void UpdateState();  // Enabled or Disabled, when what IsActive says has changed
    void End();          // Disabled and Destroyed, then gone for everyone

    SceneObject* _object = nullptr;
    bool _isEnabled = true;
    bool _isAwake = false;
    bool _isOn = false;  // Enabled was called, Disabled not yet
    bool _hasHadFirstFrame = false;
    bool _hasEnded = false;
    unsigned char _steps = 0;
};
