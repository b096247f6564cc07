#pragma once

#include <string>
#include <string_view>
#include <vector>

// Lists of ids that are kept as texts with commas.
std::vector<int> ReadIdList(std::string_view text);  // skips what is no number
std::string WriteIdList(const std::vector<int>& ids);
