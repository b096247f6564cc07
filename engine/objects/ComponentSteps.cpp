#include "engine/objects/ComponentSteps.h"

#include <map>

#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

namespace {

// One list for each per-frame step: FirstFrame, Update, LateUpdate and the four stages of Animate. Each list holds the
// components that override the step, in order of creation; the first list only those that haven't had their FirstFrame.
constexpr size_t firstFrameStep = 0, updateStep = 1, lateUpdateStep = 2, firstAnimationStep = 3, stepCount = 7;
std::vector<Component*> lists[stepCount];
std::vector<Component*> members;
// Created since the last call of RunUpdates began. They take part from the next one on.
std::vector<Component*> newcomers;

struct DelayedCall {
    Ref<Component> owner;
    void (Component::*key)();
    float interval;
    uint64_t madeInFrame;
    std::function<void()> call;
};
using DueOrder = std::pair<double, uint64_t>;  // due time, then order of creation
std::map<DueOrder, DelayedCall> delayed;
uint64_t delayedMade = 0;

// Tolerance in seconds, because adding up frame times misses round numbers by a little.
constexpr double timeTolerance = 1e-5;

}  // namespace

void ComponentSteps::Join(Component& component) {
    newcomers.push_back(&component);
}

void ComponentSteps::Sweep() {
    auto sweep = [](auto& list) { std::erase_if(list, [](Component* component) { return component->_hasEnded; }); };
    for (auto& list : lists) sweep(list);
    sweep(members);
    sweep(newcomers);
}

void ComponentSteps::Admit() {
    for (Component* component : newcomers) {
        members.push_back(component);
        for (size_t step = 0; step < stepCount; ++step)
            if (component->_steps & (1 << step)) lists[step].push_back(component);
        component->_hasHadFirstFrame = !(component->_steps & (1 << firstFrameStep));
    }
    newcomers.clear();
}

void ComponentSteps::RunUpdates() {
    Admit();

    // A component that is still hidden gets its FirstFrame when it is first shown.
    auto waiting = std::exchange(lists[firstFrameStep], {});
    for (Component* component : waiting) {
        if (!component->_isOn) continue;
        component->_hasHadFirstFrame = true;
        Guarded(component, "FirstFrame", [&] { component->FirstFrame(); });
    }
    std::erase_if(waiting, [](Component* component) { return component->_hasHadFirstFrame; });
    lists[firstFrameStep] = std::move(waiting);

    TakeStep(updateStep, &Component::Update, "Update");
}

void ComponentSteps::RunLateUpdates() {
    TakeStep(lateUpdateStep, &Component::LateUpdate, "LateUpdate");
}

void ComponentSteps::RunAnimations() {
    for (size_t step = firstAnimationStep; step < stepCount; ++step) TakeStep(step, &Component::Animate, "Animate");
}

void ComponentSteps::TakeStep(size_t step, void (Component::*call)(), const char* name) {
    for (Component* component : lists[step])
        if (component->_isOn && component->_hasHadFirstFrame) Guarded(component, name, [&] { (component->*call)(); });
}

void ComponentSteps::SetPaused(bool isPaused) {
    for (Component* component : members) {
        if (!component->_isOn) continue;
        if (isPaused)
            Guarded(component, "Paused", [&] { component->Paused(); });
        else
            Guarded(component, "Resumed", [&] { component->Resumed(); });
    }
}

void ComponentSteps::Delay(Component& owner, Component::DelayKey key, float seconds, float interval,
                           std::function<void()> call) {
    delayed.emplace(DueOrder{Time::Now() + seconds, ++delayedMade},
                    DelayedCall{owner, key, interval, Time::Frame(), std::move(call)});
}

bool ComponentSteps::IsDelayed(const Component& owner, Component::DelayKey key) {
    return std::any_of(delayed.begin(), delayed.end(),
                       [&](auto& entry) { return entry.second.owner == &owner && entry.second.key == key; });
}

void ComponentSteps::CancelDelayed(const Component& owner, Component::DelayKey key) {
    std::erase_if(delayed, [&](auto& entry) { return entry.second.owner == &owner && entry.second.key == key; });
}

void ComponentSteps::CancelAllDelayed(const Component& owner) {
    std::erase_if(delayed, [&](auto& entry) { return entry.second.owner == &owner; });
}

void ComponentSteps::RunDueCalls() {
    // A call may add or cancel other delayed calls, so look up the next one again each time.
    DueOrder last{-1, 0};
    for (auto next = delayed.begin(); next != delayed.end() && next->first.first <= Time::Now() + timeTolerance;
         next = delayed.upper_bound(last)) {
        last = next->first;
        if (next->second.madeInFrame == Time::Frame()) continue;

        auto due = delayed.extract(next);
        DelayedCall& delay = due.mapped();
        Component* owner = delay.owner.Get();
        if (!owner) continue;
        if (delay.interval > 0) {
            DelayedCall again{delay.owner, delay.key, delay.interval, Time::Frame(), delay.call};
            delayed.emplace(DueOrder{last.first + delay.interval, ++delayedMade}, std::move(again));
        }
        Guarded(owner, "a delayed call", [&] { delay.call(); });
    }
}
