#pragma once

#include <functional>

// Runs work that takes too long for a frame. Each piece of work gets its own thread, where it must not touch anything
// that the main thread may use. If the system refuses a thread, the next Update runs the work instead. The function
// that the work returns runs on the main thread at the start of a frame, like the handlers of web responses.
class Background {
public:
    using Continuation = std::function<void()>;
    static void Do(std::function<Continuation()> work);

    // Called once a frame: runs the functions returned by finished work.
    static void Update();
    // While this is on, every Update waits for all work in progress. Runs with a fixed frame time need this, so that
    // the same steps give the same frames.
    static void SetWaiting(bool isWaiting);

    // Waits until no thread is working. The functions that the work returns are dropped.
    static void Stop();
};
