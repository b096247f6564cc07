#pragma once

#include <cstdint>
#include <stdexcept>

// Base class of everything that a Ref can point to: scene objects and components.
class Referable {
public:
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;

protected:
    Referable();
    ~Referable() { Vanish(); }

    // From now on every Ref to this object is null, although its memory may stay for a while.
    void Vanish();
    bool HasVanished() const { return _generation == 0; }

private:
    template <class T>
    friend class Ref;
    struct Slot {
        Referable* target;
        uint32_t generation;
    };

    static inline Slot* _slots = nullptr;  // the table of all slots; may move when it grows

    uint32_t _slot;
    uint32_t _generation;
};

// A weak pointer that becomes null once its target is destroyed. It is as cheap to copy as a number, and a forward
// declaration of T is enough to declare one. Dereferencing a null Ref throws.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (target) *this = Ref(*target);
    }
    Ref(T& target) : Ref(static_cast<const Referable&>(target), 0) {}
    template <class D>
        requires(!std::is_same_v<D, T> && std::is_convertible_v<D*, T*>)
    Ref(const Ref<D>& other) : _slot(other._slot), _generation(other._generation) {}

    T* Get() const {
        if (_generation == 0 || Referable::_slots[_slot].generation != _generation) return nullptr;
        return static_cast<T*>(Referable::_slots[_slot].target);
    }
    T& operator*() const {
        if (T* target = Get()) return *target;
        throw std::logic_error("reached through an empty Ref");
    }
    T* operator->() const { return &**this; }
    explicit operator bool() const { return Get() != nullptr; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    template <class>
    friend class Ref;
    template <class, class>
    friend class SingleComponent;

    // For constructors of T's base classes, which run before the T itself exists.
    Ref(const Referable& target, int) : _slot(target._slot), _generation(target._generation) {}

    uint32_t _slot = 0;
    uint32_t _generation = 0;
};
