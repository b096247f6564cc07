#include "engine/objects/Routine.h"

#include "engine/objects/Component.h"
#include "engine/objects/Time.h"

// A started routine, together with the routines that it awaits.
struct RoutineRun {
    Routines::Id id;
    Component* owner;  // outlives the run: its routines end with it at the latest, and are freed before it
    Routine routine;
    std::coroutine_handle<> suspended{};
    RoutineWait wait{RoutineWait::Kind::Frame};
    uint64_t waitsSince = 0;  // the frame in which the wait began; for end-of-frame waits, the value of frameEnds
    bool hasEnded = false;

    bool IsDue() const;
    void Resume();
};

namespace {

std::vector<std::unique_ptr<RoutineRun>> runs;
uint64_t lastId = 0;

uint64_t frameEnds = 0;

constexpr double timeTolerance = 1e-5;

void ResumeDue(bool atEndOfFrame) {
    // Routines started during this pass wait for a later one, so the count doesn't need updating.
    for (size_t i = 0, count = runs.size(); i < count; ++i) {
        RoutineRun& run = *runs[i];
        bool waitsForEnd = run.wait.kind == RoutineWait::Kind::EndOfFrame;
        if (!run.hasEnded && waitsForEnd == atEndOfFrame && run.IsDue()) run.Resume();
    }
}

}  // namespace

bool RoutineRun::IsDue() const {
    // A wait lasts at least until the next frame, and an end-of-frame wait until the next end of a frame.
    if (waitsSince >= (wait.kind == RoutineWait::Kind::EndOfFrame ? frameEnds : Time::Frame())) return false;
    switch (wait.kind) {
        case RoutineWait::Kind::Frame:
        case RoutineWait::Kind::EndOfFrame: return true;
        case RoutineWait::Kind::Seconds: return Time::Now() + timeTolerance >= wait.due;
        case RoutineWait::Kind::RealSeconds: return Time::RealNow() + timeTolerance >= wait.due;
        case RoutineWait::Kind::Waitable: return !wait.waitable || wait.waitable->IsDone();
    }
    return true;
}

void RoutineRun::Resume() {
    auto handle = std::exchange(suspended, {});
    Guarded(owner, "a routine", [&] {
        handle.resume();
        if (!routine._handle.done()) return;
        hasEnded = true;
        if (auto error = routine._handle.promise().error) std::rethrow_exception(error);
    });
}

void Routine::promise_type::Suspend::await_suspend(Handle handle) {
    RoutineRun& run = *handle.promise().run;
    run.suspended = handle;
    run.wait = std::move(wait);
    run.waitsSince = run.wait.kind == RoutineWait::Kind::EndOfFrame ? frameEnds : Time::Frame();
}

Routine::promise_type::Suspend Routine::promise_type::await_transform(NextFrame) {
    return Suspend(RoutineWait(RoutineWait::Kind::Frame));
}
Routine::promise_type::Suspend Routine::promise_type::await_transform(EndOfFrame) {
    return Suspend(RoutineWait(RoutineWait::Kind::EndOfFrame));
}
Routine::promise_type::Suspend Routine::promise_type::await_transform(Seconds wait) {
    return Suspend(RoutineWait(RoutineWait::Kind::Seconds, Time::Now() + wait.seconds));
}
Routine::promise_type::Suspend Routine::promise_type::await_transform(RealSeconds wait) {
    return Suspend(RoutineWait(RoutineWait::Kind::RealSeconds, Time::RealNow() + wait.seconds));
}
Routine::promise_type::Suspend Routine::promise_type::await_transform(std::shared_ptr<const Waitable> waitable) {
    return Suspend(RoutineWait(RoutineWait::Kind::Waitable, 0, std::move(waitable)));
}

std::coroutine_handle<> Routine::ChildWait::await_suspend(Handle caller) {
    auto& promise = child._handle.promise();
    promise.run = caller.promise().run;
    promise.caller = caller;
    return child._handle;
}

Routines::Id Routines::Start(Component& owner, Routine routine) {
    auto& run = *runs.emplace_back(new RoutineRun{++lastId, &owner, std::move(routine)});
    run.routine._handle.promise().run = &run;
    run.suspended = run.routine._handle;
    run.Resume();
    return run.id;
}

void Routines::Stop(Id id) {
    for (auto& run : runs)
        if (run->id == id) run->hasEnded = true;
}

void Routines::StopAll(const Component& owner) {
    for (auto& run : runs)
        if (run->owner == &owner) run->hasEnded = true;
}

bool Routines::IsRunning(Id id) {
    return std::any_of(runs.begin(), runs.end(), [&](auto& run) { return run->id == id && !run->hasEnded; });
}

void Routines::AfterUpdate() {
    ResumeDue(false);
}

void Routines::AtEndOfFrame() {
    ++frameEnds;
    ResumeDue(true);
}

void Routines::FreeFinished() {
    auto gone = std::stable_partition(runs.begin(), runs.end(), [](auto& run) { return !run->hasEnded; });
    std::vector<std::unique_ptr<RoutineRun>> finished(std::make_move_iterator(gone),
                                                      std::make_move_iterator(runs.end()));
    runs.erase(gone, runs.end());
}
