#pragma once

#include <coroutine>
#include <exception>
#include <memory>
#include <utility>

#include "engine/objects/Waitable.h"

class Component;
struct RoutineRun;

// Waits that a routine can co_await. Seconds follow the time scale, RealSeconds do not.
struct NextFrame {};
struct EndOfFrame {};
struct Seconds {
    float seconds;
};
struct RealSeconds {
    float seconds;
};

// A coroutine that the engine resumes frame by frame. Component::Run starts it; another routine can co_await it. Take
// arguments by value: a reference may be dead after the first wait.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : _handle(handle) {}
    Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (_handle) _handle.destroy();
    }

private:
    friend struct RoutineRun;
    friend class Routines;
    struct ChildWait;

    Handle _handle;
};

// What a suspended routine is waiting for. This struct and the awaiters below need their constructors: without one, g++
// 12 destroys the members of an awaiter twice.
struct RoutineWait {
    enum class Kind { Frame, EndOfFrame, Seconds, RealSeconds, Waitable };

    explicit RoutineWait(Kind kind, double due = 0, std::shared_ptr<const Waitable> waitable = {})
        : kind(kind), due(due), waitable(std::move(waitable)) {}

    Kind kind;
    double due;
    std::shared_ptr<const Waitable> waitable;
};

struct Routine::promise_type {
    struct Suspend {
        explicit Suspend(RoutineWait wait) : wait(std::move(wait)) {}
        bool await_ready() const noexcept { return false; }
        void await_suspend(Handle handle);
        void await_resume() const noexcept {}

        RoutineWait wait;
    };
    struct Finish {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle handle) const noexcept {
            auto caller = handle.promise().caller;
            return caller ? caller : std::noop_coroutine();
        }
        void await_resume() const noexcept {}
    };

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    Finish final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    Suspend await_transform(NextFrame);
    Suspend await_transform(EndOfFrame);
    Suspend await_transform(Seconds wait);
    Suspend await_transform(RealSeconds wait);
    Suspend await_transform(std::shared_ptr<const Waitable> waitable);
    ChildWait await_transform(Routine&& child);

    RoutineRun* run = nullptr;         // the started routine that this one is part of
    std::coroutine_handle<> caller{};  // the routine that awaits this one
    std::exception_ptr error;
};

struct Routine::ChildWait {
    explicit ChildWait(Routine child) : child(std::move(child)) {}
    bool await_ready() const noexcept { return false; }
    std::coroutine_handle<> await_suspend(Handle caller);
    void await_resume() const {
        if (auto error = child._handle.promise().error) std::rethrow_exception(error);
    }

    Routine child;
};

inline Routine::ChildWait Routine::promise_type::await_transform(Routine&& child) {
    return ChildWait(std::move(child));
}

// All running routines. Components start and stop them; the frame resumes them.
class Routines {
public:
    using Id = uint64_t;

    // Runs `routine` at once up to its first wait.
    static Id Start(Component& owner, Routine routine);
    static void Stop(Id id);
    static void StopAll(const Component& owner);
    static bool IsRunning(Id id);

    static void AfterUpdate();   // resumes routines that wait for a frame, for seconds or for a Waitable
    static void AtEndOfFrame();  // resumes routines that wait for the end of the frame
    static void FreeFinished();  // frees routines that have ended or were stopped
};
