#pragma once

#include <string_view>

#include "base/text/SupportLanguage.h"

// Convert between languages and two-letter codes such as "en". Both kinds of Chinese are "zh"; unknown languages and
// codes become English.
const char* LanguageCode(SupportLanguage::Language language);
SupportLanguage::Language LanguageOfCode(std::string_view code);
