#include "base/spare/SerializableDecimal.h"

#include <stdexcept>

void SerializableDecimal::OnBeforeSerialize() {
    auto words = value.Words();
    data.assign(words.begin(), words.end());
}

void SerializableDecimal::OnAfterDeserialize() {
    if (data.size() == 4) value = Decimal::FromWords({data[0], data[1], data[2], data[3]});
}

std::string DecimalConverter::WriteJson(const std::optional<Decimal>& value) {
    return value ? Decimal(value->ToDouble()).ToString() : "null";
}

Decimal DecimalConverter::ReadJson(std::string_view) {
    throw std::logic_error("decimals are written this way, not read");
}
