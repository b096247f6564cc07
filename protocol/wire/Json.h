#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "protocol/wire/JsonReader.h"
#include "protocol/wire/JsonWriter.h"

// A parsed JSON text from which records can be read.
class Json {
public:
    // Throws if the text is malformed or may have more than `maxValues` values. Their number is estimated before any
    // memory is allocated for them.
    explicit Json(std::string_view text, size_t maxValues = SIZE_MAX);

    bool IsObject() const;

    // Throws if a list or map has more than `maxEntries` entries, before creating any of them.
    template <class T>
    T As(size_t maxEntries = SIZE_MAX) const {
        T value{};
        JsonReader(TypeName<T>(), nullptr, maxEntries).Read(*_root, value);
        return value;
    }

    // Shortcuts that read or write any type that can be a field of a record.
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
