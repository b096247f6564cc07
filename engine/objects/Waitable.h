#pragma once

// Something that takes longer than the current frame, such as a download or a scene load. A routine waits for it by
// co_awaiting a shared_ptr.
class Waitable {
public:
    virtual ~Waitable() = default;
    virtual bool IsDone() const = 0;
};
