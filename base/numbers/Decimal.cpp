#include "base/numbers/Decimal.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include <cmath>

namespace {

using Mantissa = unsigned __int128;  // a Decimal uses 96 of the bits; the others give room for intermediate results

constexpr int highestScale = 28;

constexpr auto powersOfTen = [] {
    std::array<Mantissa, highestScale + 1> powers{1};
    for (int i = 1; i <= highestScale; ++i) powers[i] = powers[i - 1] * 10;
    return powers;
}();

// 192 bits: enough for the product of two mantissas, and for any mantissa scaled up to match another number.
struct Product {
    Mantissa high;
    uint64_t low;

    Product(Mantissa a, Mantissa b) {
        uint64_t aLow = static_cast<uint64_t>(a), aHigh = static_cast<uint64_t>(a >> 64);
        uint64_t bLow = static_cast<uint64_t>(b), bHigh = static_cast<uint64_t>(b >> 64);
        Mantissa lows = Mantissa(aLow) * bLow;
        low = static_cast<uint64_t>(lows);
        high = (lows >> 64) + Mantissa(aLow) * bHigh + Mantissa(aHigh) * bLow + (Mantissa(aHigh) * bHigh << 64);
    }

    bool FitsMantissa() const { return high >> 32 == 0; }
    Mantissa Low() const { return high << 64 | low; }

    void Add(const Product& other) {
        low += other.low;
        high += other.high + (low < other.low);
    }
    void Subtract(const Product& other) {
        high -= other.high + (low < other.low);
        low -= other.low;
    }
    unsigned TakeLastDigit() {
        Mantissa rest = (high % 10) << 64 | low;
        high /= 10;
        low = static_cast<uint64_t>(rest / 10);
        return static_cast<unsigned>(rest % 10);
    }

    auto operator<=>(const Product&) const = default;
};

}  // namespace

struct DecimalMath {
    static Mantissa Of(const Decimal& value) { return Mantissa(value._high) << 64 | value._low; }

    static Decimal Make(Mantissa mantissa, int scale, bool negative) {
        Decimal result;
        result._low = static_cast<uint64_t>(mantissa);
        result._high = static_cast<uint32_t>(mantissa >> 64);
        result._scale = static_cast<uint8_t>(scale);
        result._negative = negative && mantissa != 0;
        return result;
    }

    // Drops digits until the value fits, then rounds half to even. A caller that has already dropped digits passes the
    // last one in `dropped`, and in `othersDropped` whether any of the others was not 0.
    static Decimal Fit(Product value, int scale, bool negative, int maxScale = highestScale, unsigned dropped = 0,
                       bool othersDropped = false) {
        while (scale > maxScale || !value.FitsMantissa()) {
            if (scale == 0) throw std::overflow_error("decimal too large");
            othersDropped |= dropped != 0;
            dropped = value.TakeLastDigit();
            --scale;
        }
        bool isUp = dropped > 5 || (dropped == 5 && (othersDropped || value.low % 2 == 1));
        if (!isUp) return Make(value.Low(), scale, negative);
        value.Add(Product(1, 1));
        return value.FitsMantissa() ? Make(value.Low(), scale, negative) : Fit(value, scale, negative);
    }

    // Returns the mantissa converted to a larger scale.
    static Product AtScale(const Decimal& value, int scale) {
        return Product(Of(value), powersOfTen[scale - value._scale]);
    }

    static Decimal FromFloating(double value, int digits) {
        double size = std::abs(value);
        if (!(size < 0x1p96)) throw std::overflow_error("float too large for a decimal");
        if (size < 1e-29) return Decimal();

        // Estimates the scale from the binary exponent, which is faster than a logarithm. The result has `digits`
        // digits or one more, which is corrected below.
        constexpr double logOfTwo = 0.30102999566398120;
        int scale = std::min(digits - 1 - static_cast<int>(std::floor(std::ilogb(size) * logOfTwo)), highestScale);
        auto scaled = [&] {
            return std::nearbyint(scale < 0 ? size / std::pow(10.0, -scale)
                                            : size * static_cast<double>(powersOfTen[scale]));
        };
        auto mantissa = static_cast<uint64_t>(scaled());
        if (mantissa >= powersOfTen[digits]) {
            --scale;
            mantissa = static_cast<uint64_t>(scaled());
        }
        if (scale < 0) return Fit(Product(mantissa, powersOfTen[-scale]), 0, value < 0);
        for (; scale > 0 && mantissa % 10 == 0; --scale) mantissa /= 10;
        return Make(mantissa, scale, value < 0);
    }
};

Decimal::Decimal(float value) : Decimal(DecimalMath::FromFloating(value, 7)) {}

Decimal::Decimal(double value) : Decimal(DecimalMath::FromFloating(value, 15)) {}

std::optional<Decimal> Decimal::TryParse(std::string_view text) {
    bool negative = text.starts_with('-');
    if (negative || text.starts_with('+')) text.remove_prefix(1);

    Mantissa mantissa = 0;
    int scale = 0;
    bool hasDigits = false, hasPoint = false, isFull = false, othersDropped = false;
    unsigned dropped = 0;
    for (char c : text) {
        if (c == '.' && !hasPoint) {
            hasPoint = true;
            continue;
        }
        if (c < '0' || c > '9') return {};
        hasDigits = true;
        unsigned digit = c - '0';
        if (isFull) {
            if (!hasPoint) return {};
            othersDropped |= digit != 0;
            continue;
        }
        Mantissa next = mantissa * 10 + digit;
        isFull = next >> 96 != 0 || scale == highestScale;
        if (isFull) {
            if (!hasPoint) return {};
            dropped = digit;
        } else {
            mantissa = next;
            scale += hasPoint;
        }
    }
    if (!hasDigits) return {};
    bool isTooLarge = scale == 0 && dropped >= 5 && mantissa + 1 == Mantissa(1) << 96;
    if (isTooLarge) return {};
    return DecimalMath::Fit(Product(mantissa, 1), scale, negative, highestScale, dropped, othersDropped);
}

Decimal Decimal::Round(int digits) const {
    return DecimalMath::Fit(Product(DecimalMath::Of(*this), 1), _scale, _negative, std::clamp(digits, 0, highestScale));
}

Decimal::Wide Decimal::TruncateWide() const {
    Mantissa whole = DecimalMath::Of(*this) / powersOfTen[_scale];
    return {static_cast<uint64_t>(std::min<Mantissa>(whole, UINT64_MAX)), _negative};
}

double Decimal::ToDouble() const {
    double size = static_cast<double>(DecimalMath::Of(*this)) / static_cast<double>(powersOfTen[_scale]);
    return _negative ? -size : size;
}

std::string Decimal::ToString() const {
    auto text = fmt::format("{:0{}}", DecimalMath::Of(*this), _scale + 1);
    if (_scale > 0) text.insert(text.size() - _scale, 1, '.');
    if (_negative) text.insert(0, 1, '-');
    return text;
}

Decimal Decimal::operator-() const {
    return DecimalMath::Make(DecimalMath::Of(*this), _scale, !_negative);
}

Decimal Decimal::operator+(const Decimal& other) const {
    int scale = std::max(_scale, other._scale);
    // Fast path for short numbers, whose sum always fits without rounding.
    constexpr int shortScale = 9;
    if (_high == 0 && other._high == 0 && scale <= shortScale) {
        auto sizeOf = [&](const Decimal& value) {
            auto size = static_cast<__int128>(value._low) * static_cast<int64_t>(powersOfTen[scale - value._scale]);
            return value._negative ? -size : size;
        };
        auto sum = sizeOf(*this) + sizeOf(other);
        return DecimalMath::Make(static_cast<Mantissa>(sum < 0 ? -sum : sum), scale, sum < 0);
    }
    auto larger = DecimalMath::AtScale(*this, scale);
    auto smaller = DecimalMath::AtScale(other, scale);
    bool negative = _negative;
    if (larger < smaller) {
        std::swap(larger, smaller);
        negative = other._negative;
    }
    _negative == other._negative ? larger.Add(smaller) : larger.Subtract(smaller);
    return DecimalMath::Fit(larger, scale, negative);
}

Decimal Decimal::operator*(const Decimal& other) const {
    Product product(DecimalMath::Of(*this), DecimalMath::Of(other));
    return DecimalMath::Fit(product, _scale + other._scale, _negative != other._negative);
}

Decimal Decimal::operator/(const Decimal& other) const {
    Mantissa divisor = DecimalMath::Of(other);
    if (divisor == 0) throw std::domain_error("decimal divided by zero");

    Mantissa quotient = DecimalMath::Of(*this) / divisor;
    Mantissa rest = DecimalMath::Of(*this) % divisor;
    int scale = _scale - other._scale;
    while (scale < 0 || (rest != 0 && scale < highestScale)) {
        Mantissa next = quotient * 10 + rest * 10 / divisor;
        if (next >> 96 != 0) break;
        quotient = next;
        rest = rest * 10 % divisor;
        ++scale;
    }
    if (scale < 0) throw std::overflow_error("decimal too large");
    return DecimalMath::Fit(Product(quotient, 1), scale, _negative != other._negative, highestScale,
                            static_cast<unsigned>(rest * 10 / divisor), rest * 10 % divisor != 0);
}

Decimal Decimal::operator%(const Decimal& other) const {
    if (other.IsZero()) throw std::domain_error("decimal divided by zero");

    Mantissa rest = DecimalMath::Of(*this);
    if (_scale >= other._scale) {
        auto divisor = DecimalMath::AtScale(other, _scale);
        return divisor.FitsMantissa() ? DecimalMath::Make(rest % divisor.Low(), _scale, _negative) : *this;
    }
    Mantissa divisor = DecimalMath::Of(other);
    rest %= divisor;
    for (int scale = _scale; scale < other._scale; ++scale) rest = rest * 10 % divisor;
    return DecimalMath::Make(rest, other._scale, _negative);
}

std::strong_ordering Decimal::operator<=>(const Decimal& other) const {
    if (_negative != other._negative) return other._negative <=> _negative;
    int scale = std::max(_scale, other._scale);
    auto a = DecimalMath::AtScale(*this, scale), b = DecimalMath::AtScale(other, scale);
    return _negative ? b <=> a : a <=> b;
}

std::array<int32_t, 4> Decimal::Words() const {
    return {static_cast<int32_t>(_low), static_cast<int32_t>(_low >> 32), static_cast<int32_t>(_high),
            static_cast<int32_t>(uint32_t(_scale) << 16 | uint32_t(_negative) << 31)};
}

Decimal Decimal::FromWords(const std::array<int32_t, 4>& words) {
    auto word = [&](int i) { return static_cast<uint32_t>(words[i]); };
    auto scale = word(3) >> 16 & 0xff;
    if ((word(3) & 0x7f00ffff) != 0 || scale > highestScale) throw std::invalid_argument("not a stored decimal");
    return DecimalMath::Make(Mantissa(word(2)) << 64 | uint64_t(word(1)) << 32 | word(0), scale, word(3) >> 31);
}
