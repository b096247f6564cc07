#pragma once

#include <string>

#include "base/text/TextFormat.h"
#include "tables/TableManager.h"

// Returns the number with a percent sign, written as in the translated texts of that language: "25%", "25 %" or "%25".
std::string Percentage(const TextArgument& number, SupportLanguage::Language language = TableManager::GetLanguage());
