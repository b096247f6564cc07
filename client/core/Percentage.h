#pragma once

#include <string>

#include "base/text/TextFormat.h"
#include "tables/TableManager.h"

// A number with its percent sign, as the translated texts of that language write it: "25%", "25 %" or "%25".
std::string Percentage(const TextArgument& number, SupportLanguage::Language language = TableManager::GetLanguage());
