#pragma once

#include <unistd.h>

#include <string>
#include <type_traits>
#include <vector>

// Helpers for developers who inspect the running program.
namespace Util {

// The operating system's id of the calling thread, as debuggers show it.
inline int GetThreadId() {
    return gettid();
}

// Adds up the fields of a record; see GetSizeOfObject.
struct ObjectSize {
    template <class T>
    void operator()(const char*, const T&) {
        bytes += SizeOf<T>();
    }
    template <class T>
    void operator()(const char*, const std::vector<T>& list) {
        bytes += sizeof(void*) + list.size() * SizeOf<T>();
    }

    // Plain values are stored in the record itself, everything else behind a pointer.
    template <class T>
    size_t SizeOf() const {
        if (std::is_same_v<T, std::string>) return sizeof(void*) + textSize;
        return std::is_trivially_copyable_v<T> ? sizeof(T) : sizeof(void*);
    }

    size_t textSize;
    size_t bytes = 0;
};

// Estimates the size in bytes of a record that has a FIELDS list. Every text counts as a pointer plus `avgStringSize`
// bytes, if given.
template <class Record>
size_t GetSizeOfObject(const Record& obj, int avgStringSize = -1) {
    ObjectSize size{avgStringSize > 0 ? static_cast<size_t>(avgStringSize) : 0};
    Record::Fields(obj, size);
    return size.bytes;
}

}  // namespace Util
