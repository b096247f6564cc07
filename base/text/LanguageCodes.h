#pragma once

#include <string_view>

#include "base/text/SupportLanguage.h"

// Two letters, as phones and libraries name a language. Both kinds of Chinese are "zh"; an unknown one is English.
const char* LanguageCode(SupportLanguage::Language language);
SupportLanguage::Language LanguageOfCode(std::string_view code);
