#include "tables/common/LanguageTexts.h"

std::string_view LanguageTexts::Own(SupportLanguage::Language language) const {
    // Indexed by the language's number minus 1.
    static constexpr std::string_view LanguageTexts::* columns[] = {
        &LanguageTexts::_value_english,    &LanguageTexts::_value_french,     &LanguageTexts::_value_german,
        &LanguageTexts::_value_hindi,      &LanguageTexts::_value_indonesian, &LanguageTexts::_value_italian,
        &LanguageTexts::_value_portuguese, &LanguageTexts::_value_russian,    &LanguageTexts::_value_spanish,
        &LanguageTexts::_value_thai,       &LanguageTexts::_value_turkish,    &LanguageTexts::_value_vietnamese,
        &LanguageTexts::_value_korean,     &LanguageTexts::_value_chinese,    &LanguageTexts::_value_chinese_Simple,
        &LanguageTexts::_value_japanese,
    };
    size_t index = static_cast<size_t>(language) - 1;
    return index < std::size(columns) ? this->*columns[index] : std::string_view();
}

std::string_view LanguageTexts::GetLanguageValue(SupportLanguage::Language language) const {
    auto text = Own(language);
    return text.empty() ? _value_english : text;
}
