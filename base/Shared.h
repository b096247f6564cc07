#pragma once

#include <memory>
#include <utility>

// Throws a std::logic_error that says where an empty Shared or Row was dereferenced.
[[noreturn]] void ThrowEmptyReference(const char* where);

// A std::shared_ptr that throws when it is dereferenced while empty.
template <class T>
class Shared : public std::shared_ptr<T> {
public:
    using std::shared_ptr<T>::shared_ptr;
    Shared() = default;
    Shared(std::shared_ptr<T> owner) : std::shared_ptr<T>(std::move(owner)) {}

    T* operator->() const {
        if (!this->get()) ThrowEmptyReference(__PRETTY_FUNCTION__);
        return this->get();
    }
    T& operator*() const { return *operator->(); }
};

template <class T, class... Args>
Shared<T> MakeShared(Args&&... args) {
    return std::make_shared<T>(std::forward<Args>(args)...);
}
