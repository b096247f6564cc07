#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "protocol/wire/JsonReader.h"
#include "protocol/wire/JsonWriter.h"

// A JSON text, parsed once, that records are read from.
class Json {
public:
    // Throws when the text is malformed or has more values, before any of them takes memory.
    explicit Json(std::string_view text, size_t mostValues = SIZE_MAX);

    bool IsObject() const;

    // Lists and maps of more entries throw before any of them is made.
    template <class T>
    T As(size_t mostEntries = SIZE_MAX) const {
        T value{};
        JsonReader(TypeName<T>(), nullptr, mostEntries).Read(*_root, value);
        return value;
    }

    // Both ways in one call, for any type that may stand in a record.
    template <class T>
    static T Read(std::string_view text) {
        return Json(text).As<T>();
    }

    template <class T>
    static std::string Write(const T& value) {
        JsonWriter writer;
        writer.Write(value);
        return writer.Take();
    }

private:
    std::shared_ptr<const boost::json::value> _root;
};
