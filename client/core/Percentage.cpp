#include "client/core/Percentage.h"

#include <algorithm>

std::string Percentage(const TextArgument& number, SupportLanguage::Language language) {
    std::string text = number.ToString();
    switch (language) {
        using enum SupportLanguage::Language;
        case Turkish:  // before the first digit, but after a minus sign
            return text.insert(std::min(text.find_first_of("0123456789"), text.size()), "%");
        case French:
        case German:
        case Spanish: return text + "\u00a0%";
        default: return text + '%';
    }
}
