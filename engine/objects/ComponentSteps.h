#pragma once

#include <functional>

#include "engine/objects/Component.h"

// Keeps the list of components that take part in the frame, and their delayed calls. Used only by the engine itself.
class ComponentSteps {
public:
    static void Join(Component& component);
    static void Sweep();  // forgets ended components; must run before their memory is freed

    static void RunUpdates();  // calls FirstFrame where it is due, then Update
    static void RunLateUpdates();
    static void RunAnimations();
    static void SetPaused(bool isPaused);

    static void Delay(Component& owner, Component::DelayKey key, float seconds, float interval,
                      std::function<void()> call);
    static bool IsDelayed(const Component& owner, Component::DelayKey key);
    static void CancelDelayed(const Component& owner, Component::DelayKey key);
    static void CancelAllDelayed(const Component& owner);
    static void RunDueCalls();

private:
    static void Admit();
    static void TakeStep(size_t step, void (Component::*call)(), const char* name);
};
