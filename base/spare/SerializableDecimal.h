#pragma once

#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "base/numbers/Decimal.h"

// A decimal for serialisers that know integers only: it travels as four words.
struct SerializableDecimal {
    void OnBeforeSerialize();
    void OnAfterDeserialize();  // any other number of words leaves the value as it is

    Decimal value;
    std::vector<int32_t> data;
};

// Writes decimals into JSON with at most 15 significant digits, and none as null. It does not read.
struct DecimalConverter {
    template <class T>
    static constexpr bool CanConvert() {
        return std::is_same_v<T, Decimal> || std::is_same_v<T, std::optional<Decimal>>;
    }
    static std::string WriteJson(const std::optional<Decimal>& value);
    [[noreturn]] static Decimal ReadJson(std::string_view json);
};
