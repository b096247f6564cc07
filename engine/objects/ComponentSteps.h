#pragma once

#include <functional>

#include "engine/objects/Component.h"

// Which components take part in the frame, and their delayed calls. Only the engine and Component call this.
class ComponentSteps {
public:
    static void Join(Component& component);
    static void Sweep();  // forgets who has ended; before their memory goes

    static void Updates();  // with the first-frame steps before them
    static void LateUpdates();
    static void Animations();
    static void SetPaused(bool isPaused);

    static void Delay(Component& owner, Component::DelayKey key, float seconds, float interval,
                      std::function<void()> call);
    static bool IsDelayed(const Component& owner, Component::DelayKey key);
    static void CancelDelayed(const Component& owner, Component::DelayKey key);
    static void CancelAllDelayed(const Component& owner);
    static void DueCalls();

private:
    static void Admit();
    static void TakeStep(size_t step, void (Component::*call)(), const char* name);
};
