#pragma once

#include "base/Shared.h"

// A pointer to a row of a design table; dereferencing it throws if it is null. Rows survive one reset of the tables,
// but not the next. Objects that live longer, such as the player's belongings, store the id and look the row up.
template <class T>
class Row {
public:
    Row() = default;
    Row(std::nullptr_t) {}
    Row(const T* row) : _row(row) {}

    explicit operator bool() const { return _row != nullptr; }
    const T* Get() const { return _row; }
    const T* operator->() const {
        if (!_row) ThrowEmptyReference(__PRETTY_FUNCTION__);
        return _row;
    }
    const T& operator*() const { return *operator->(); }
    friend bool operator==(Row a, Row b) = default;

private:
    const T* _row = nullptr;
};
