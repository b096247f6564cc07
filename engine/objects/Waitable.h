#pragma once

// Something under way outside the frame, such as a download or a scene load. A routine co_awaits a shared_ptr to it.
class Waitable {
public:
    virtual ~Waitable() = default;
    virtual bool IsDone() const = 0;
};
