#pragma once

#include <array>
#include <compare>
#include <concepts>
#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

// An exact decimal number: a 96-bit integer, a sign and a scale of 0 to 28 digits after the point. Used for stats,
// prices and rates. Digits that don't fit are rounded half to even; a whole part that doesn't fit throws
// std::overflow_error and division by zero std::domain_error. Trailing zeros are kept: 1.50 prints as 1.50.
class Decimal {
public:
    constexpr Decimal() = default;
    template <std::integral T>
    constexpr explicit Decimal(T value)
        : _low(value < 0 ? 0 - static_cast<uint64_t>(value) : value), _negative(value < 0) {}
    explicit Decimal(float value);   // 7 significant digits
    explicit Decimal(double value);  // 15 significant digits

    // Accepts a sign and a decimal point, but neither surrounding blanks nor an exponent.
    static std::optional<Decimal> TryParse(std::string_view text);

    // Convert to an integer by truncating or by rounding half to even. Out-of-range values are clamped.
    template <std::integral T>
    T Truncate() const {
        return Clamp<T>(TruncateWide());
    }
    template <std::integral T>
    T RoundHalfEven() const {
        return Clamp<T>(Round(0).TruncateWide());
    }

    // Rounds to at most `digits` digits after the point, half to even.
    Decimal Round(int digits) const;

    float ToFloat() const { return static_cast<float>(ToDouble()); }
    double ToDouble() const;
    std::string ToString() const;

    bool IsZero() const { return _low == 0 && _high == 0; }
    bool IsNegative() const { return _negative; }
    int Scale() const { return _scale; }

    Decimal operator-() const;
    Decimal operator+(const Decimal& other) const;
    Decimal operator-(const Decimal& other) const { return *this + -other; }
    Decimal operator*(const Decimal& other) const;
    Decimal operator/(const Decimal& other) const;
    Decimal operator%(const Decimal& other) const;  // takes the sign of the left operand
    Decimal& operator+=(const Decimal& other) { return *this = *this + other; }
    Decimal& operator-=(const Decimal& other) { return *this = *this - other; }
    Decimal& operator*=(const Decimal& other) { return *this = *this * other; }
    Decimal& operator/=(const Decimal& other) { return *this = *this / other; }

    // Compares by value: 1.5 equals 1.50.
    std::strong_ordering operator<=>(const Decimal& other) const;
    bool operator==(const Decimal& other) const { return *this <=> other == 0; }

    // The stored form: the mantissa, lowest word first, then the scale in bits 16 to 23 and the sign in bit 31.
    std::array<int32_t, 4> Words() const;
    static Decimal FromWords(const std::array<int32_t, 4>& words);  // throws std::invalid_argument

private:
    friend struct DecimalMath;  // the arithmetic, defined in the .cpp

    // The whole part, clamped to 64 bits.
    struct Wide {
        uint64_t size;
        bool negative;
    };
    Wide TruncateWide() const;

    template <class T>
    static T Clamp(Wide value) {
        using Limits = std::numeric_limits<T>;
        if (!value.negative)
            return value.size > static_cast<uint64_t>(Limits::max()) ? Limits::max() : static_cast<T>(value.size);
        uint64_t lowest = 0 - static_cast<uint64_t>(Limits::min());
        return value.size >= lowest ? Limits::min() : static_cast<T>(0 - value.size);
    }

    uint64_t _low = 0;
    uint32_t _high = 0;
    uint8_t _scale = 0;
    bool _negative = false;  // never true for zero
};
