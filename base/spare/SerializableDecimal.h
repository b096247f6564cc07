#pragma once

#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "base/numbers/Decimal.h"

// A decimal for serialisers that only support integers: it is stored as four words.
struct SerializableDecimal {
    void OnBeforeSerialize();
    void OnAfterDeserialize();  // leaves the value unchanged if `data` doesn't have four words

    Decimal value;
    std::vector<int32_t> data;
};

// Writes decimals as JSON with at most 15 significant digits, and nullopt as null. Reading isn't supported.
struct DecimalConverter {
    template <class T>
    static constexpr bool CanConvert() {
        return std::is_same_v<T, Decimal> || std::is_same_v<T, std::optional<Decimal>>;
    }
    static std::string WriteJson(const std::optional<Decimal>& value);
    [[noreturn]] static Decimal ReadJson(std::string_view json);
};
