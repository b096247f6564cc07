#pragma once

#include <functional>
#include <type_traits>

#include "engine/objects/Guard.h"
#include "engine/objects/Ref.h"

template <class Signature>
class Callback;

// A function that belongs to a component. Once the component is destroyed, the callback does nothing. An exception in
// the function is logged and ends only this call.
template <class... Args>
class Callback<void(Args...)> {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class Owner, class Class>
    Callback(Owner* owner, void (Class::*method)(Args...))
        : _owner(owner), _call([owner, method](Args... args) { (owner->*method)(std::forward<Args>(args)...); }) {}

    template <class Owner, class Lambda>
        requires std::is_invocable_v<Lambda&, Args...>
    Callback(Owner* owner, Lambda lambda) : _owner(owner), _call(std::move(lambda)) {}

    void operator()(Args... args) const {
        Component* owner = _owner.Get();
        if (!owner) return;
        // A copy, because the call may replace this callback.
        auto call = _call;
        Guarded(owner, "a callback", [&] { call(std::forward<Args>(args)...); });
    }

    explicit operator bool() const { return _owner.Get() != nullptr; }
    Component* Owner() const { return _owner.Get(); }

private:
    Ref<Component> _owner;
    std::function<void(Args...)> _call;
};
