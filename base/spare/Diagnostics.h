#pragma once

#include <unistd.h>

#include <string>
#include <type_traits>
#include <vector>

// What a developer asks of the running program.
namespace Util {

// The system's own number of the calling thread, as debuggers show it.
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

    // Plain values lie in the record itself, all else behind a pointer.
    template <class T>
    size_t SizeOf() const {
        if (std::is_same_v<T, std::string>) return sizeof(void*) + textSize;
        return std::is_trivially_copyable_v<T> ? sizeof(T) : sizeof(void*);
    }

    size_t textSize;
    size_t bytes = 0;
};

// A rough estimate for records with a list of fields. Texts count with the average length given, if any.
template <class Record>
size_t GetSizeOfObject(const Record& obj, int avgStringSize = -1) {
    ObjectSize size{avgStringSize > 0 ? static_cast<size_t>(avgStringSize) : 0};
    Record::Fields(obj, size);
    return size.bytes;
}

}  // namespace Util
