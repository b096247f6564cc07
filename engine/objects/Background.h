#pragma once

#include <functional>

// For work that takes longer than a frame may. Each piece gets a thread of its own, where it touches nothing that a
// frame may touch; if the system refuses one, the next frame waits for the work. The rest, which it returns, is done at
// the start of a frame, like the answers from the web.
class Background {
public:
    using Rest = std::function<void()>;
    static void Do(std::function<Rest()> work);

    // Once a frame: does the rest of what is ready.
    static void Update();
    // Off screen every Update waits for all that was begun, so that the same steps give the same frames.
    static void SetWaiting(bool isWaiting);

    // Stays until no thread is at work; nothing of the rest is done.
    static void Stop();
};
