#include "base/spare/BigNumbers.h"

#include <fmt/format.h>

#include <stdexcept>

#include "base/numbers/Numbers.h"
#include "base/text/Trim.h"

void Util::GetBigIntToLongLong(std::string_view number, int64_t& firstNumber, int64_t& multiple) {
    auto length = static_cast<int64_t>(number.size());
    multiple = std::max<int64_t>(length / _firstNumberUnitLength - 2, 0);
    firstNumber = ParseNumber<int64_t>(number.substr(0, length - _firstNumberUnitLength * multiple));
}

void Util::GetLongLongToBigInt(int64_t firstNumber, int64_t multiple, std::string& number) {
    if (multiple < 0) throw std::invalid_argument("an integer cannot have a negative exponent");
    number = std::to_string(firstNumber);
    if (firstNumber != 0) number.append(_firstNumberUnitLength * multiple, '0');
}

void Util::GetStringToBigInt(std::string_view strNumber, std::string& number) {
    auto e = std::min(strNumber.find('E'), strNumber.size());
    auto mantissa = Trim(strNumber.substr(0, e));
    bool negative = mantissa.starts_with('-');
    if (negative || mantissa.starts_with('+')) mantissa.remove_prefix(1);

    auto point = std::min(mantissa.find('.'), mantissa.size());
    std::string digits(mantissa.substr(0, point));
    if (e < strNumber.size()) {
        auto fraction = mantissa.substr(std::min(point + 1, mantissa.size()));
        int zeros = ParseNumber<int>(strNumber.substr(e + 1)) - static_cast<int>(fraction.size());
        if (zeros < 0) throw std::invalid_argument("the exponent leaves a fraction");
        digits.append(fraction).append(zeros, '0');
    }
    if (digits.empty() || digits.find_first_not_of("0123456789") != digits.npos)
        throw std::invalid_argument(fmt::format("\"{}\" is not a number", strNumber));

    digits.erase(0, std::min(digits.find_first_not_of('0'), digits.size() - 1));
    number = negative && digits != "0" ? "-" + digits : digits;
}
