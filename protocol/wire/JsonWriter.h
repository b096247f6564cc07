#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "base/numbers/Decimal.h"
#include "base/time/DateTime.h"

// Writes a record as compact JSON by visiting the record's field list.
class JsonWriter {
public:
    template <class T>
    void operator()(std::string_view name, const T& field) {
        Field(name);
        Write(field);
    }

    void Write(bool value);
    void Write(float value);
    void Write(double value);
    void Write(std::string_view value);
    void Write(DateTime value);
    void Write(const Decimal& value);
    void Write(const std::string& value) { Write(std::string_view(value)); }

    template <std::integral T>
    void Write(T value) {
        Integer(value);
    }

    template <class T>
        requires std::is_enum_v<T>
    void Write(T value) {
        Integer(static_cast<std::underlying_type_t<T>>(value));
    }

    template <class T>
    void Write(const std::optional<T>& value) {
        value ? Write(*value) : Null();
    }

    template <class T>
    void Write(const Shared<T>& value) {
        value ? Write(*value) : Null();
    }

    template <class T>
    void Write(const std::vector<T>& list) {
        Open('[');
        for (const T& item : list) Write(item);
        Close(']');
    }

    template <class Key, class T>
    void Write(const OrderedMap<Key, T>& map) {
        Open('{');
        for (const auto& [key, item] : map) {
            if constexpr (std::is_same_v<Key, std::string>) {
                MapKey(key);
            } else {
                Field(std::to_string(static_cast<int32_t>(key)));
            }
            Write(item);
        }
        Close('}');
    }

    template <class T>
        requires std::is_class_v<T>
    void Write(const T& record) {
        Open('{');
        T::Fields(record, *this);
        Close('}');
    }

    // Returns the text written so far and clears the writer.
    std::string Take();

private:
    void Field(std::string_view name);  // the name must not need escaping
    void MapKey(std::string_view text);
    void Integer(int64_t value);
    void Fraction(std::string_view digits);  // adds ".0" to whole numbers, so that they stay recognisable as fractions
    void Null();
    void Open(char bracket);
    void Close(char bracket);

    std::string _text;  // every value is followed by a comma, which is removed if it was the last
};
