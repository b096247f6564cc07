#pragma once

#include "base/Shared.h"

// A row of a design table, or none. Reaching through none throws. Rows outlive a reset of the tables by one generation;
// what lives longer, such as the player's things, keeps the id and looks the row up.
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
