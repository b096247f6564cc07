#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "base/TypeName.h"
#include "base/numbers/Decimal.h"
#include "base/time/DateTime.h"

namespace boost::json {
class object;
class value;
}  // namespace boost::json

// Fills a record from a JSON object by visiting the record's field list. Unknown members are skipped, fields without a
// member keep their value, and null resets a field. A wrong type throws an exception that names the field.
class JsonReader {
public:
    using Value = boost::json::value;

    // `record` is the name used in error messages. Without `members`, only Read can be used.
    explicit JsonReader(std::string_view record, const boost::json::object* members = nullptr,
                        size_t maxEntries = SIZE_MAX)
        : _record(record), _members(members), _maxEntries(maxEntries) {}

    template <class T>
    void operator()(std::string_view name, T& field) {
        if (const Value* member = Find(name)) Read(*member, field);
    }

    // Computed fields are sent but never read.
    template <class T>
    void operator()(std::string_view, const T&&) {}

    template <class T>
    void Read(const Value& json, T& value) const {
        if (IsNull(json)) {
            value = T();
        } else {
            Convert(json, value);
        }
    }

private:
    void Convert(const Value& json, bool& value) const;
    void Convert(const Value& json, float& value) const;
    void Convert(const Value& json, double& value) const;
    void Convert(const Value& json, std::string& value) const;
    void Convert(const Value& json, DateTime& value) const;
    void Convert(const Value& json, Decimal& value) const;

    template <std::integral T>
    void Convert(const Value& json, T& value) const {
        static_assert(sizeof(T) < 8 || std::is_signed_v<T>, "64-bit numbers travel signed");
        value = static_cast<T>(Integer(json, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    }

    template <class T>
        requires std::is_enum_v<T>
    void Convert(const Value& json, T& value) const {
        std::underlying_type_t<T> number;
        Convert(json, number);
        value = static_cast<T>(number);
    }

    template <class T>
    void Convert(const Value& json, std::optional<T>& value) const {
        Convert(json, value.emplace());
    }

    template <class T>
    void Convert(const Value& json, Shared<T>& value) const {
        value = MakeShared<T>();
        Convert(json, *value);
    }

    template <class T>
    void Convert(const Value& json, std::vector<T>& list) const {
        const size_t count = Count(json);
        list.clear();
        list.reserve(count);
        for (size_t i = 0; i < count; ++i) {
            T item{};
            Read(Item(json, i), item);
            list.push_back(std::move(item));
        }
    }

    template <class Key, class T>
    void Convert(const Value& json, OrderedMap<Key, T>& map) const {
        map.clear();
        for (const auto& [key, item] : Entries(json)) {
            if constexpr (std::is_same_v<Key, std::string>) {
                Read(*item, map[key]);
            } else {
                Read(*item, map[static_cast<Key>(Number(key))]);
            }
        }
    }

    template <class T>
        requires std::is_class_v<T>
    void Convert(const Value& json, T& record) const {
        JsonReader reader(TypeName<T>(), &Members(json), _maxEntries);
        T::Fields(record, reader);
    }

    const Value* Find(std::string_view name);
    const boost::json::object& Members(const Value& json) const;
    int64_t Integer(const Value& json, int64_t min, int64_t max) const;
    double Fraction(const Value& json, double max) const;
    size_t Count(const Value& list) const;
    std::vector<std::pair<std::string_view, const Value*>> Entries(const Value& map) const;
    int32_t Number(std::string_view key) const;
    static const Value& Item(const Value& list, size_t index);
    static bool IsNull(const Value& json);
    [[noreturn]] void Refuse(std::string_view expected) const;

    std::string_view _record;
    std::string_view _field;
    const boost::json::object* _members;
    size_t _maxEntries;
    size_t _next = 0;  // expected position of the next member; members usually come in the order of the fields
};
