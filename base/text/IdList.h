#pragma once

#include <string>
#include <string_view>
#include <vector>

// Lists of ids stored as comma-separated text.
std::vector<int> ReadIdList(std::string_view text);  // skips entries that aren't numbers
std::string WriteIdList(const std::vector<int>& ids);
