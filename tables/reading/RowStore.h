#pragma once

#include <cstddef>
#include <memory>

// Owns the rows of a table. Rows never move, so no code for moving them is compiled; with over seventy row types, this
// halves the compile time.
template <class Data>
class RowStore {
public:
    RowStore() = default;
    RowStore(const RowStore&) = delete;
    ~RowStore() {
        while (_size > 0) RemoveLast();
        if (_rows) std::allocator<Data>().deallocate(_rows, _capacity);
    }

    void Reserve(size_t capacity) {  // call once, before adding the first row
        _rows = std::allocator<Data>().allocate(capacity);
        _capacity = capacity;
    }
    Data& Add() {
        Data* row = new (_rows + _size) Data;
        ++_size;
        return *row;
    }
    void RemoveLast() { std::destroy_at(_rows + --_size); }

    size_t size() const { return _size; }
    Data* begin() { return _rows; }
    Data* end() { return _rows + _size; }

private:
    Data* _rows = nullptr;
    size_t _capacity = 0, _size = 0;
};
