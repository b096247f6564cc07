#include "base/text/SplitList.h"

#include <algorithm>
#include <stdexcept>

#include "base/numbers/Decimal.h"
#include "base/numbers/Numbers.h"

namespace {

void ForEachPart(std::string_view text, auto&& take) {
    while (!text.empty()) {
        auto end = std::min(text.find(','), text.size());
        if (end > 0) take(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
}

template <class T>
T ParseRounded(std::string_view part) {
    if constexpr (std::is_integral_v<T>)
        if (auto whole = TryParseNumber<T>(part)) return *whole;
    auto value = ParseNumber<Decimal>(part);
    if constexpr (std::is_same_v<T, Decimal>) return value;
    if constexpr (std::is_same_v<T, float>) return value.ToFloat();
    if constexpr (std::is_same_v<T, double>) return value.ToDouble();
    if constexpr (std::is_integral_v<T>) {
        auto rounded = value.RoundHalfEven<T>();
        if (Decimal(rounded) != value.Round(0)) throw std::overflow_error("list element out of range");
        return rounded;
    }
}

}  // namespace

template <class T>
std::vector<T> Util::GetSplitList(std::string_view str) {
    std::vector<T> list;
    if (str.empty()) return list;
    list.reserve(static_cast<size_t>(std::count(str.begin(), str.end(), ',')) + 1);
    ForEachPart(str, [&](std::string_view part) {
        if constexpr (std::is_same_v<T, std::string>)
            list.emplace_back(part);
        else
            list.push_back(ParseRounded<T>(part));
    });
    return list;
}

template <class T>
void Util::GetSplitList(std::string_view str, std::vector<T>& targetList) {
    ForEachPart(str, [&](std::string_view part) {
        if constexpr (std::is_same_v<T, std::string>)
            targetList.emplace_back(part);
        else
            targetList.push_back(ParseNumber<T>(part));
    });
}

#define INSTANTIATE(T)                                            \
    template std::vector<T> Util::GetSplitList(std::string_view); \
    template void Util::GetSplitList(std::string_view, std::vector<T>&);

INSTANTIATE(std::string)
INSTANTIATE(int16_t)
INSTANTIATE(int32_t)
INSTANTIATE(int64_t)
INSTANTIATE(float)
INSTANTIATE(double)
INSTANTIATE(Decimal)
